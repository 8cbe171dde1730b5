#include "lesson/stage/hosts/AnimalBehaviours.h"

#include "common/collections/ListExtensions.h"

namespace ZM::LK::Core {

void AnimalIdleBehaviour::DoInitialize() {
  InteractBehaviourTrigger::DoInitialize();
  if (!countdown.IsWaiting()) ResetIdleCounter();
}

void AnimalIdleBehaviour::DoMyInteractLogic() {
  PlayOneOf(tapAnimations);
  FinishAfter(2);
}

void AnimalIdleBehaviour::ResetIdleCounter() {
  countdown.Cancel();
  countdown = CallAfter(engine::Random::Float(5, 8), engine::Bind(this, [this] { PlayOneOf(idleAnimations); }));
}

void AnimalIdleBehaviour::PlayOneOf(const std::vector<std::string>& animations) {
  ResetIdleCounter();
  if (animations.empty()) return;
  Required(animator, "animator").Set("RandomSeed", engine::Random::Float());
  animator->Play(ZM::ListExtensions::RandomEntry(animations), 0);
}

void AnimalHolderPlayAnimationBehaviour::DoMyInteractLogic() {
  if (!holder) holder = Object().GetBelow<LessonAnimalHolder>(engine::Include::Inactive);
  Required(holder, "holder").PlayAnimalAnimation(animationName);
  FinishAfter(animationDuration);
}

void AnimalChangeClothBehaviour::OnStarted() {
  if (changeOnStart) Change();
}

void AnimalChangeClothBehaviour::DoMyInteractLogic() {
  Change();
  DoMyInteractFinish();
}

void AnimalChangeClothBehaviour::Change() {
  if (!animalHolder) animalHolder = Object().GetBelow<LessonAnimalHolder>(engine::Include::Inactive);
  if (LessonAnimal* animal = Required(animalHolder, "animalHolder").Animal()) animal->ChangeCloth(clothTexture);
}

}  // namespace ZM::LK::Core
