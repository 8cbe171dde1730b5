#include "lesson/behaviours/StateBehaviours.h"

#include "engine/base/Log.h"
#include "engine/stage/Graphic.h"
#include "engine/stage/Groups.h"

namespace ZM::LK::Lesson {

using engine::Include;

void ChangeSortingBehaviour::DoMyInteractLogic() {
  if (!std::exchange(offsetApplied, true)) SetSortingOffset(sortingOrderOffset);
  DoMyInteractFinish();
}

void ChangeSortingBehaviour::SetSortingOffset(int offset) {
  if (auto* group = Object().GetBelow<engine::SortingGroup>(Include::Inactive)) {
    group->order += offset;
    return;
  }
  for (engine::Graphic* graphic : Object().GetAllBelow<engine::Graphic>(Include::Inactive)) graphic->order += offset;
}

void LockRotationBehaviour::DoInitialize() {
  if (initialized) return;
  InteractBehaviourTrigger::DoInitialize();
  ToggleLock(locked);
}

void LockRotationBehaviour::ToggleLock(bool enableLock) {
  if (!target) target = &Object();
  lockEulerAngles = target->transform.Angles();
  locked = enableLock;
}

void LockRotationBehaviour::DoMyInteractLogic() {
  switch (myAction) {
    case ActionType::Lock:
      if (!locked) ToggleLock(true);
      break;
    case ActionType::Unlock: locked = false; break;
    case ActionType::Toggle: ToggleLock(!locked); break;
  }
  DoMyInteractFinish();
}

void LockRotationBehaviour::OnLateFrame() {
  if (locked && target && initialized) target->transform.SetAngles(lockEulerAngles);
}

void PlayAnimationBehaviour::DoInitialize() {
  if (initialized) return;
  InteractBehaviourTrigger::DoInitialize();
  if (!frameAnimator) frameAnimator = Object().GetBelow<Core::SVGAnimatorBase>(Include::Inactive);
  if (!skinnedAnimator) skinnedAnimator = Object().GetBelow<engine::Animator>(Include::Inactive);
  animationNameToPlay = animationName;
}

void PlayAnimationBehaviour::OnStart(const std::string& eventName, const std::string& eventParam) {
  DoInitialize();
  if (eventName == "PlayAnimation") animationNameToPlay = eventParam;
  StartInteract({});
}

void PlayAnimationBehaviour::DoMyInteractLogic() {
  if (frameAnimator && animationType == Type::Stop) {
    frameAnimator->Stop();
  } else if (frameAnimator) {
    // A toggle continues from the current frame, each time in the other direction.
    const bool forward = animationType == Type::Normal || std::exchange(playForward, !playForward);
    const bool goesOn = animationType == Type::Toggle && frameAnimator->Duration() > 0;
    const float from = goesOn ? -1 : forward ? 0 : 1;
    if (animationNameToPlay.empty()) {
      frameAnimator->Play(from);
    } else {
      frameAnimator->Play(animationNameToPlay, from);
    }
    frameAnimator->ToggleDirection(forward);
  } else if (skinnedAnimator) {
    if (!animationNameToPlay.empty()) skinnedAnimator->Play(animationNameToPlay);
  } else {
    engine::log::Error("PlayAnimationBehaviour: there is no animator assigned to {}", Object().Name());
  }
  FinishAfter(animationDuration);
}

void TweenAnimationBehaviour::DoMyInteractLogic() {
  if (!targetTween) targetTween = &Object().Need<engine::TweenAnimation>();
  if (actionType == ActionType::Kill) targetTween->Kill();
  if (actionType == ActionType::Rewind) targetTween->Rewind();
  if (actionType == ActionType::Restart) {
    targetTween->Restart();
    const double length = targetTween->delay + targetTween->seconds * std::max(targetTween->rounds, 1);
    CancelCalls();
    if (length > 0) return FinishAfter(length);
  }
  DoMyInteractFinish();
}

}  // namespace ZM::LK::Lesson
