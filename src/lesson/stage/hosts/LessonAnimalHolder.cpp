#include "lesson/stage/hosts/LessonAnimalHolder.h"

#include "engine/assets/Template.h"
#include "engine/fields/Enum.h"

namespace ZM::LK::Core {

void LessonAnimalHolder::LoadAnimal() {
  if (animal) return;
  const auto model = engine::Resources::Load<engine::Template>(ANIMAL_PATH + engine::EnumName(Type));
  if (!model) return;
  animal = &model->Make(&Object()).Need<LessonAnimal>();
  animal->Initialize();
  for (const auto& [slot, item] : itemsToAttach) {
    if (item && !animal->AttachItemToHand(slot, *item)) item->SetActive(false);
  }
}

void LessonAnimalHolder::PlayAnimalAnimation(const std::string& animation, float crossFadeDuration, HolderState) {
  if (animal) animal->PlayAnimation(animation, crossFadeDuration);
}

void LessonAnimalHolder::Turn(bool right) {
  if (right != IsFacingRight()) GetTransform().SetLocalScale(GetTransform().LocalScale() * glm::vec3(-1, 1, 1));
}

bool LessonAnimalHolder::IsFacingRight() const {
  // Zumo alone is drawn looking to the left.
  return (GetTransform().LocalScale().x < 0) == (Type == LessonAnimalType::Zumoko);
}

void LessonAnimalHolder::OnStart(const std::string& eventName, const std::string& eventParam) {
  if (eventName == "PlayAnimation" && animal) animal->PlayAnimation(eventParam);
}

}  // namespace ZM::LK::Core
