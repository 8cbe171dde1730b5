#include "lesson/stage/hosts/LessonAnimal.h"

#include "engine/animation/Animator.h"
#include "engine/base/Utf8.h"
#include "engine/scene/Time.h"
#include "lesson/props/tweens/InteractTweener.h"
#include "sound/SoundPlayer.h"

namespace ZM::LK::Core {

using engine::Include;
using engine::SceneObject;

void AnimalClothHelper::ChangeCloth(engine::Asset<engine::VectorPicture> texture) {
  if (texture && !bodyRenders.empty()) backupTexture = bodyRenders.front()->ShownPicture();
  if (!texture) texture = backupTexture;
  if (!texture) return;
  for (const auto& render : bodyRenders) render->SetPicture(texture);
}

void LessonAnimal::OnCreated() {
  // The puppet has created its parts only now.
  for (const AnimalSlot& slot : slots) {
    SceneObject* part = slot.part.empty() ? nullptr : Object().Find(slot.part);
    if (part && slot.AttachPoint) slot.AttachPoint->SetParent(part);
  }
}

void LessonAnimal::Initialize() {
  animator = Object().GetBelow<engine::Animator>(Include::Inactive);
  soundPlayer = Object().GetBelow<ZMCommon::SoundPlayer>(Include::Inactive);
  if (soundPlayer) soundPlayer->Initialize();
  if (!clothHelper) clothHelper = Object().Get<AnimalClothHelper>();
}

void LessonAnimal::OnFrame() {
  if (!animator || (rollCountdown -= engine::Time::Delta()) > 0) return;
  animator->Set("RandomSeed", engine::Random::Float());
  rollCountdown = 1;
}

void LessonAnimal::PlayAnimation(const std::string& animationName, float crossFadeDuration) {
  if (!animator || animationName.empty()) return;
  animator->Play(animationName, crossFadeDuration);
  isSit = engine::utf8::Lowered(animationName).find("sit") != std::string::npos;
}

bool LessonAnimal::IsPlaying(const std::string& name) const { return animator && animator->Current() == name; }

engine::Routine LessonAnimal::IsPlayingAnim(std::string name) {
  while (IsPlaying(name) && animator->NormalizedTime() < 1) co_await engine::NextFrame();
}

void LessonAnimal::ToggleWaiting(bool on) {
  if (animator) animator->Set("Waiting", on);
}

void LessonAnimal::ToggleBasicHint(bool on) {
  if (!animator) return;
  if (!on) return LessonAnimal::PlayAnimation(std::exchange(beforeHint, {}), 0);
  if (beforeHint.empty()) beforeHint = animator->Current();
  PlayAnimation(isSit ? "BasicHintSit" : "BasicHint");
}

void LessonAnimal::ShowInteractHint() {
  if (!isSit) Utils::InteractTweener::Jump(Object());
  PlayAnimation(isSit ? "InteractHintSit" : "InteractHint");
}

void LessonAnimal::PlaySound(const std::string& name) {
  if (soundPlayer) soundPlayer->Play(name);
}

void LessonAnimal::ChangeCloth(engine::Asset<engine::VectorPicture> texture) {
  if (clothHelper) clothHelper->ChangeCloth(std::move(texture));
}

AnimalSlot* LessonAnimal::GetSlot(AnimalSlotType slotType) {
  const auto found = std::ranges::find(slots, slotType, &AnimalSlot::Type);
  return found == slots.end() ? nullptr : &*found;
}

bool LessonAnimal::AttachItemToHand(AnimalSlotType slotType, SceneObject& item) {
  AnimalSlot* slot = GetSlot(slotType);
  if (!slot || slot->AttachedItem) return false;
  item.SetParent(&*slot->AttachPoint);
  item.transform.SetLocalPosition({0, 0, 0});
  item.transform.SetLocalAngles({0, 0, 0});
  slot->AttachedItem = &item;
  return true;
}

bool LessonAnimal::DettachItemFromHand(AnimalSlotType slotType, SceneObject*& item) {
  AnimalSlot* slot = GetSlot(slotType);
  item = slot ? std::exchange(slot->AttachedItem, nullptr).Get() : nullptr;
  return slot != nullptr;
}

}  // namespace ZM::LK::Core
