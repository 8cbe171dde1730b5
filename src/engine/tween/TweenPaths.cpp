#include "engine/scene/SceneObject.h"
#include "engine/tween/SmoothLine.h"
#include "engine/tween/Tween.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

void Place(SceneObject& object, bool local, glm::vec3 at) {
  if (local) {
    object.transform.SetLocalPosition(at);
  } else {
    object.transform.SetPosition(at);
  }
}
glm::vec3 PlaceOf(const SceneObject& object, bool local) {
  return local ? object.transform.LocalPosition() : object.transform.Position();
}

}  // namespace

Tween Tween::Path(SceneObject& object, std::vector<glm::vec3> points, double seconds, PathStyle style) {
  return Run(
      object, seconds,
      [points = std::move(points), style](SceneObject& of) {
        std::vector<glm::vec3> all{PlaceOf(of, style.local)};
        for (const glm::vec3 point : points) {
          if (glm::distance(all.back(), point) > 1e-5f) all.push_back(point);
        }
        return SmoothLine(all, style.straight);
      },
      [style](SceneObject& of, const SmoothLine& line, float part) {
        const glm::vec3 here = line.At(part);
        Place(of, style.local, here);
        if (style.lookAhead <= 0) return;
        const glm::vec3 ahead = line.At(part + style.lookAhead) - here;
        if (glm::length(ahead) < 1e-4f) return;  // at the end of the path the object keeps its direction
        const glm::quat turn = RotationFromAngles({0, 0, glm::degrees(std::atan2(ahead.y, ahead.x))});
        if (style.local) {
          of.transform.SetLocalRotation(turn);
        } else {
          of.transform.SetRotation(turn);
        }
      });
}

Tween Tween::Jump(SceneObject& object, glm::vec3 to, float height, int jumps, double seconds) {
  return Run(
             object, seconds, [](SceneObject& of) { return of.transform.Position(); },
             [=](SceneObject& of, glm::vec3 from, float part) {
               const float arc = part * static_cast<float>(std::max(jumps, 1));
               const float within = arc - std::floor(arc);
               glm::vec3 now = detail::Blend(from, to, part);
               now.y += height * 4 * within * (1 - within);
               of.transform.SetPosition(now);
             })
      .Ease(engine::Ease::Linear);
}

}  // namespace engine
