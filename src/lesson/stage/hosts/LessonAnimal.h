#pragma once

#include "engine/drawing/PictureAsset.h"
#include "engine/scene/Looks.h"
#include "engine/scene/SceneObject.h"
#include "lesson/stage/hosts/AnimalNames.h"

#include <vector>

namespace engine {
class Animator;
}
namespace ZMCommon {
class SoundPlayer;
}

namespace ZM::LK::Core {

/// Changes a character's clothes.
class AnimalClothHelper : public engine::Component {
 public:
  std::vector<engine::Ref<engine::ShowsPicture>> bodyRenders;

  /// Null restores the clothes before the last change.
  void ChangeCloth(engine::Asset<engine::VectorPicture> texture);

 private:
  engine::Asset<engine::VectorPicture> backupTexture;
};
ENGINE_DESCRIBE(AnimalClothHelper, (engine::Component), (bodyRenders))

/// A point where a character can hold or wear something.
struct AnimalSlot {
  AnimalSlotType Type = AnimalSlotType::Hat;
  engine::Ref<engine::SceneObject> AttachPoint;
  std::string part;  // the part of the puppet that moves the point: "Body/LeftArm"
  engine::Ref<engine::SceneObject> AttachedItem;
};
ENGINE_DESCRIBE(AnimalSlot, (), (Type, AttachPoint, part))

/// Zumo, Fenno or one of their friends. Scenes contain it through a LessonAnimalHolder.
class LessonAnimal : public engine::Component {
 public:
  LessonAnimalType type = LessonAnimalType::Zumoko;
  engine::Ref<AnimalClothHelper> clothHelper;  // default: the one on its object
  std::vector<AnimalSlot> slots;

  LessonAnimalType Type() const { return type; }
  virtual void Initialize();

  /// Cross-fades for this part of the new animation's length. An empty name changes nothing.
  virtual void PlayAnimation(const std::string& animationName, float crossFadeDuration = 0.1f);
  bool IsPlaying(const std::string& name) const;
  /// Waits for the animation's end, if it is the current one.
  engine::Routine IsPlayingAnim(std::string name);
  /// Adds small random movements between its idle animations.
  void ToggleWaiting(bool on);
  /// Switching it off returns to the previous animation.
  void ToggleBasicHint(bool on);
  void ShowInteractHint();

  void PlaySound(const std::string& name);
  void ChangeCloth(engine::Asset<engine::VectorPicture> texture);

  AnimalSlot* GetSlot(AnimalSlotType slotType);
  /// Returns false if there is no such slot or it is occupied.
  bool AttachItemToHand(AnimalSlotType slotType, engine::SceneObject& item);
  /// Returns false if there is no such slot.
  bool DettachItemFromHand(AnimalSlotType slotType, engine::SceneObject*& item);

  void OnCreated() override;
  void OnFrame() override;

 private:
  engine::Ref<engine::Animator> animator;
  engine::Ref<ZMCommon::SoundPlayer> soundPlayer;
  float rollCountdown = 0;
  bool isSit = false;
  std::string beforeHint;
};
ENGINE_DESCRIBE(LessonAnimal, (engine::Component),
                (type, clothHelper, slots, ToggleWaiting, ToggleBasicHint, ShowInteractHint, PlaySound))

}  // namespace ZM::LK::Core
