#include "lesson/behaviours/MoveBehaviours.h"

#include "common/objects/CommonLayout.h"
#include "common/timing/Later.h"
#include "engine/scene/SceneObject.h"

namespace ZM::LK::Lesson {

using engine::SceneObject;
using engine::Tween;

void PathMove::StartMove() {
  if (!controlledTransform) controlledTransform = &Object();
  SceneObject& object = *controlledTransform;
  SceneObject& target = Required(targetPosition, "targetPosition");
  engine::Transform& place = object.transform;
  if (attachToTarget) object.SetParent(&target);
  arriving.Stop();
  for (const Tween& earlier : {moving, turning, scaling}) earlier.Kill();
  moving = turning = scaling = {};

  if (applyPosition) {
    if (startPosition) place.SetPosition(startPosition->transform.Position());
    const glm::vec3 from = place.Position(), to = target.transform.Position();
    std::vector<glm::vec3> way = WayPoints(from, to);
    way.push_back(to);
    if (const SceneObject* parent = object.Parent()) {
      for (glm::vec3& point : way) point = parent->transform.ToLocal(point);
    }
    moving = Tween::Path(object, way, duration, {.local = true, .lookAhead = FacesPath() ? 0.1f : 0}).Ease(ease);
  }
  if (applyRotation && !FacesPath()) {
    if (startPosition) place.SetRotation(startPosition->transform.Rotation());
    turning = Tween::Turn(object, target.transform.Angles(), duration).Ease(ease);
  }
  if (applyScale) {
    if (startPosition) place.SetLocalScale(ScaleAt(startPosition->transform.LocalScale()));
    const glm::vec3 scale = ScaleAt(attachToTarget ? glm::vec3(1) : target.transform.LocalScale());
    scaling = Tween::Scale(object, scale, duration).Ease(ease);
  }

  for (const Tween& tween : {moving, turning, scaling}) tween.BoundTo(*this);
  arriving = Inkleaf::DelayInvoker::Instance().Start(Arrive());
}

/// Also ends the move if other code kills the tweens or destroys the object that they move.
engine::Routine PathMove::Arrive() {
  co_await engine::While([this] { return moving || turning || scaling; });
  OnMoveFinish();
}

std::vector<glm::vec3> MovePathBehavior::WayPoints(glm::vec3, glm::vec3) const {
  std::vector<glm::vec3> points;
  for (const auto& point : pathOffsetList) points.push_back(Required(point, "pathOffsetList").transform.Position());
  return points;
}

void SwitchPostionBehaviour::DoMyInteractLogic() {
  Inkleaf::CommonUtils::SwitchPosition(targetList, resetParent);
  DoMyInteractFinish();
}

}  // namespace ZM::LK::Lesson
