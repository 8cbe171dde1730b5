/*
 * Brings an object to a target's position, rotation and scale, each part optional and each run as
 * its own tween. StartMove prepares the object, starts the tweens with one shared duration and
 * lets a single one of them report the end through OnMoveFinish. MovePathBehavior only supplies
 * points to pass on the way. The last behaviour swaps places in a list and finishes in the same
 * call.
 */
#include "lesson/stage/behaviours/MoveBehaviours.h"

#include "common/objects/CommonLayout.h"
#include "engine/scene/SceneObject.h"

namespace ZM::LK::Lesson {

using engine::SceneObject;
using engine::Tween;

void PathMove::DoInitialize() {
  InteractBehaviourTrigger::DoInitialize();
  if (!controlledTransform) controlledTransform = &Object();
}

void PathMove::StartMove() {
  // Repeated from DoInitialize, so that a move also works if that hasn't run.
  if (!controlledTransform) controlledTransform = &Object();
  SceneObject& object = *controlledTransform;
  SceneObject& target = *targetPosition;
  engine::Transform& place = object.transform;
  // Must come before the points are converted below, since they are expressed in the space of the
  // new parent.
  if (attachToTarget) object.SetParent(&target);
  for (const Tween& earlier : {moving, turning, scaling}) earlier.Kill();
  moving = turning = scaling = {};

  if (applyPosition) {
    if (startPosition) place.SetPosition(startPosition->transform.Position());
    const glm::vec3 from = place.Position(), to = target.transform.Position();
    std::vector<glm::vec3> way = WayPoints(from, to);
    way.push_back(to);
    if (const SceneObject* parent = object.Parent()) {
      // The tween runs in local space, so world points have to go through the parent first.
      // Without a parent both spaces are the same.
      for (glm::vec3& point : way) point = parent->transform.ToLocal(point);
    }
    moving = Tween::Path(object, way, duration, {.local = true, .lookAhead = FacesPath() ? 0.1f : 0}).Ease(ease);
  }
  if (applyRotation && !FacesPath()) {
    if (startPosition) place.SetRotation(startPosition->transform.Rotation());
    turning = Tween::Turn(object, target.transform.Angles(), duration).Ease(ease);
  }
  if (applyScale) {
    if (startPosition) place.SetLocalScale(startPosition->transform.LocalScale());
    // As a child of the target, a local scale of 1 already gives the target's size.
    scaling = Tween::Scale(object, attachToTarget ? glm::vec3(1) : target.transform.LocalScale(), duration).Ease(ease);
  }

  // They last equally long: the first one tells of the end.
  const Tween* teller = nullptr;
  for (const Tween* tween : {&moving, &turning, &scaling}) {
    if (!*tween) continue;
    tween->BoundTo(*this);
    if (!teller) teller = tween;
  }
  // With nothing to animate no tween would ever report, so the move finishes here.
  if (!teller) return OnMoveFinish();
  teller->OnDone(engine::Bind(this, &PathMove::OnMoveFinish));
}

// Holds only the points in between, because StartMove adds the destination. An empty list gives a
// straight move.
std::vector<glm::vec3> MovePathBehavior::WayPoints(glm::vec3, glm::vec3) const {
  std::vector<glm::vec3> points;
  for (const auto& point : pathOffsetList) points.push_back(point->transform.Position());
  return points;
}

void SwitchPostionBehaviour::DoMyInteractLogic() {
  Inkleaf::CommonUtils::SwitchPosition(targetList, resetParent);
  DoMyInteractFinish();
}

}  // namespace ZM::LK::Lesson
