#pragma once

#include "engine/animation/Animator.h"
#include "engine/animation/TweenAnimation.h"
#include "lesson/chains/FinishListener.h"
#include "lesson/props/frames/SVGAnimatorBase.h"

#include <string>

namespace ZM::LK::Lesson {

/// Moves a picture in front of others or behind them, once.
class ChangeSortingBehaviour : public Core::InteractBehaviourTrigger {
 public:
  int sortingOrderOffset = 0;

  void DoMyInteractLogic() override;
  void SetSortingOffset(int offset);

 private:
  bool offsetApplied = false;
};
ENGINE_DESCRIBE(ChangeSortingBehaviour, (Core::InteractBehaviourTrigger), (sortingOrderOffset))

/// Keeps an object upright while its parent rotates.
class LockRotationBehaviour : public Core::InteractBehaviourTrigger {
 public:
  enum class ActionType { Lock, Unlock, Toggle };

  ActionType myAction = ActionType::Lock;
  engine::Ref<engine::SceneObject> target;  // default: its own object
  bool locked = true;

  void DoInitialize() override;
  void DoMyInteractLogic() override;
  /// Locks it at its current rotation.
  void ToggleLock(bool enableLock);
  void OnLateFrame() override;

 private:
  glm::vec3 lockEulerAngles{0};
};
ENGINE_DESCRIBE_ENUM(LockRotationBehaviour::ActionType, Lock, Unlock, Toggle)
ENGINE_DESCRIBE(LockRotationBehaviour, (Core::InteractBehaviourTrigger), (myAction, target, locked, ToggleLock))

/// Plays a clip on the first animator of any kind below its object.
class PlayAnimationBehaviour : public Core::InteractBehaviourTrigger {
 public:
  enum class Type { Normal, Toggle, Stop };

  std::string animationName;  // empty: the first one
  Type animationType = Type::Normal;
  double animationDuration = 1;
  engine::Ref<Core::SVGAnimatorBase> frameAnimator;
  engine::Ref<engine::Animator> skinnedAnimator;
  bool playForward = true;  // the direction of the next toggle

  void DoInitialize() override;
  void DoMyInteractLogic() override;
  /// "PlayAnimation" with a name plays that animation.
  void OnStart(const std::string& eventName, const std::string& eventParam) override;

 private:
  std::string animationNameToPlay;
};
ENGINE_DESCRIBE_ENUM(PlayAnimationBehaviour::Type, Normal, Toggle, Stop)
ENGINE_DESCRIBE(PlayAnimationBehaviour, (Core::InteractBehaviourTrigger),
                (animationName, animationType, animationDuration, frameAnimator, skinnedAnimator, playForward))

/// Starts, ends or rewinds a tween that is defined in the template.
class TweenAnimationBehaviour : public Core::InteractBehaviourTrigger {
 public:
  enum class ActionType { Restart, Kill, Rewind };

  ActionType actionType = ActionType::Restart;
  engine::Ref<engine::TweenAnimation> targetTween;  // default: the one on its own object

  void DoMyInteractLogic() override;
};
ENGINE_DESCRIBE_ENUM(TweenAnimationBehaviour::ActionType, Restart, Kill, Rewind)
ENGINE_DESCRIBE(TweenAnimationBehaviour, (Core::InteractBehaviourTrigger), (actionType, targetTween))

}  // namespace ZM::LK::Lesson
