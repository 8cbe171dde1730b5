#pragma once

#include "engine/animation/Animator.h"
#include "lesson/chains/FinishListener.h"
#include "lesson/stage/hosts/LessonAnimalHolder.h"

namespace ZM::LK::Core {

/// An animal of the scenery that does something of its own every few seconds, and something else when it is tapped.
class AnimalIdleBehaviour : public InteractBehaviourTrigger {
 public:
  engine::Ref<engine::Animator> animator;
  std::vector<std::string> idleAnimations, tapAnimations;

  void DoInitialize() override;
  void DoMyInteractLogic() override;
  void ResetIdleCounter();

 private:
  void PlayOneOf(const std::vector<std::string>& animations);

  engine::DelayedCall countdown;
};
ENGINE_DESCRIBE(AnimalIdleBehaviour, (InteractBehaviourTrigger),
                (animator, idleAnimations, tapAnimations, ResetIdleCounter))

class AnimalHolderPlayAnimationBehaviour : public InteractBehaviourTrigger {
 public:
  std::string animationName;
  float animationDuration = 1;
  engine::Ref<LessonAnimalHolder> holder;  // default: the first one on the same object or below it

  void DoMyInteractLogic() override;
};
ENGINE_DESCRIBE(AnimalHolderPlayAnimationBehaviour, (InteractBehaviourTrigger),
                (animationName, animationDuration, holder))

class AnimalChangeClothBehaviour : public InteractBehaviourTrigger {
 public:
  engine::Asset<engine::VectorPicture> clothTexture;
  bool changeOnStart = false;
  engine::Ref<LessonAnimalHolder> animalHolder;  // default: the first one on the same object or below it

  void OnStarted() override;
  void DoMyInteractLogic() override;

 private:
  void Change();
};
ENGINE_DESCRIBE(AnimalChangeClothBehaviour, (InteractBehaviourTrigger), (clothTexture, changeOnStart, animalHolder))

}  // namespace ZM::LK::Core
