#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"

namespace engine {
namespace {

// A rotation about one axis, so that eases can overshoot and Onward loops can continue turning.
struct Way {
  glm::quat from{1, 0, 0, 0};
  glm::vec3 axis{0, 0, 1};
  float angle = 0;

  Way() = default;
  Way(glm::quat begin, glm::quat end) : from(begin) {
    glm::quat way = glm::inverse(begin) * end;
    if (way.w < 0) way = -way;  // the short way round
    axis = glm::axis(way);
    angle = glm::angle(way);
  }
  glm::quat At(float part) const { return from * glm::angleAxis(angle * part, axis); }
};

}  // namespace

Tween Tween::Turn(SceneObject& object, glm::vec3 angles, double seconds) {
  return Run(
      object, seconds, [to = RotationFromAngles(angles)](SceneObject& of) { return Way(of.transform.Rotation(), to); },
      [](SceneObject& of, const Way& way, float part) { of.transform.SetRotation(way.At(part)); });
}

Tween Tween::TurnLocal(SceneObject& object, glm::vec3 angles, double seconds) {
  return Run(
      object, seconds,
      [to = RotationFromAngles(angles)](SceneObject& of) { return Way(of.transform.LocalRotation(), to); },
      [](SceneObject& of, const Way& way, float part) { of.transform.SetLocalRotation(way.At(part)); });
}

Tween Tween::TurnBy(SceneObject& object, glm::vec3 angles, double seconds) {
  return Run(
      object, seconds, [](SceneObject& of) { return of.transform.LocalRotation(); },
      [angles](SceneObject& of, glm::quat from, float part) {
        of.transform.SetLocalRotation(from * RotationFromAngles(angles * part));
      });
}

}  // namespace engine
