#pragma once

#include "lesson/chains/TimelineBehaviour.h"
#include "lesson/stage/hosts/LessonAnimal.h"

namespace ZM::LK::Core {

struct ItemAttachHelper {
  AnimalSlotType SlotToAttach = AnimalSlotType::Hat;
  engine::Ref<engine::SceneObject> Item;
};
ENGINE_DESCRIBE(ItemAttachHelper, (), (SlotToAttach, Item))

/// The place of a character in a scene: { "LessonAnimalHolder": "Fenno" }. It is empty until LoadAnimal, and ignores
/// all other calls until then.
class LessonAnimalHolder : public TimelineBehaviour {
 public:
  static constexpr const char* ANIMAL_PATH = "Lesson/Animals/";

  LessonAnimalType Type = LessonAnimalType::Zumoko;
  std::vector<ItemAttachHelper> itemsToAttach;

  LessonAnimalType AnimalType() const { return Type; }
  LessonAnimal* Animal() const { return animal.Get(); }

  /// Only the first call has an effect.
  virtual void LoadAnimal();
  virtual void PlayAnimalAnimation(const std::string& animation, float crossFadeDuration = 0.1f,
                                   HolderState holderState = HolderState::Right);
  void Play(const std::string& animation) { PlayAnimalAnimation(animation); }  // for templates
  void Turn(bool right);
  bool IsFacingRight() const;

  /// Receives the event "PlayAnimation".
  void OnStart(const std::string& eventName, const std::string& eventParam) override;

 private:
  engine::Ref<LessonAnimal> animal;
};
ENGINE_DESCRIBE(LessonAnimalHolder, (TimelineBehaviour), (Type, itemsToAttach, LoadAnimal, Play, Turn))

}  // namespace ZM::LK::Core
