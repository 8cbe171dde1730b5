#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

/// A line through points, measured so that it can be followed at an even speed.
class Line {
 public:
  Line() = default;
  Line(const std::vector<glm::vec3>& through, bool straight) {
    const auto point = [&](std::size_t i) { return through[std::min(i, through.size() - 1)]; };
    constexpr int steps = 20;
    Add(through.front());
    for (std::size_t i = 0; i + 1 < through.size(); ++i) {
      const glm::vec3 a = point(i), b = point(i + 1);
      if (straight) {
        Add(b);
        continue;
      }
      // Catmull-Rom, with the line drawn on at its ends.
      const glm::vec3 before = i > 0 ? point(i - 1) : 2.f * a - b;
      const glm::vec3 after = i + 2 < through.size() ? point(i + 2) : 2.f * b - a;
      for (int step = 1; step <= steps; ++step) {
        const float t = static_cast<float>(step) / steps;
        Add(step == steps ? b
                          : 0.5f * (2.f * a + (b - before) * t + (2.f * before - 5.f * a + 4.f * b - after) * t * t +
                                    (3.f * a - before - 3.f * b + after) * t * t * t));
      }
    }
  }

  glm::vec3 At(float part) const {
    const float way = glm::clamp(part, 0.f, 1.f) * lengths.back();
    const std::size_t next = std::lower_bound(lengths.begin(), lengths.end(), way) - lengths.begin();
    if (next == 0) return points.front();
    const float stretch = lengths[next] - lengths[next - 1];
    return stretch > 0 && part < 1 ? glm::mix(points[next - 1], points[next], (way - lengths[next - 1]) / stretch)
                                   : points[next];
  }

 private:
  void Add(glm::vec3 point) {
    lengths.push_back(points.empty() ? 0 : lengths.back() + glm::distance(points.back(), point));
    points.push_back(point);
  }
  std::vector<glm::vec3> points;
  std::vector<float> lengths;  // from the beginning to each
};

void Place(SceneObject& object, bool local, glm::vec3 at) {
  local ? object.transform.SetLocalPosition(at) : object.transform.SetPosition(at);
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
        return Line(all, style.straight);
      },
      [style](SceneObject& of, const Line& line, float part) {
        const glm::vec3 here = line.At(part);
        Place(of, style.local, here);
        if (style.lookAhead <= 0) return;
        const glm::vec3 ahead = line.At(part + style.lookAhead) - here;
        if (glm::length(ahead) < 1e-4f) return;  // at the end it keeps its direction
        const glm::quat turn = RotationFromAngles({0, 0, glm::degrees(std::atan2(ahead.y, ahead.x))});
        style.local ? of.transform.SetLocalRotation(turn) : of.transform.SetRotation(turn);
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
