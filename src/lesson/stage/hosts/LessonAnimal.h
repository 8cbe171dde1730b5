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

/// Changes what a character wears.
class AnimalClothHelper : public engine::Component {
 public:
  std::vector<engine::Ref<engine::ShowsPicture>> bodyRenders;

  /// None puts on what it wore before the last change.
  void ChangeCloth(engine::Asset<engine::VectorPicture> texture);

 private:
  engine::Asset<engine::VectorPicture> backupTexture;
};
ENGINE_DESCRIBE(AnimalClothHelper, (engine::Component), (bodyRenders))

/// Where a character can hold or wear something.
struct AnimalSlot {
  AnimalSlotType Type = AnimalSlotType::Hat;
  engine::Ref<engine::SceneObject> AttachPoint;
  std::string part;  // of its puppet, with which the point moves: "Body/LeftArm"
  engine::Ref<engine::SceneObject> AttachedItem;
};
ENGINE_DESCRIBE(AnimalSlot, (), (Type, AttachPoint, part))

/// Zumo, Fenno or one of their friends. A LessonAnimalHolder brings it into a scene.
class LessonAnimal : public engine::Component {
 public:
  LessonAnimalType type = LessonAnimalType::Zumoko;
  engine::Ref<AnimalClothHelper> clothHelper;  // left out: that of its object
  std::vector<AnimalSlot> slots;

  LessonAnimalType Type() const { return type; }
  virtual void Initialize();

  /// Fades over in a part of the new animation's length. An empty name changes nothing.
  virtual void PlayAnimation(const std::string& animationName, float crossFadeDuration = 0.1f);
  bool IsPlaying(const std::string& name) const;
  /// Waits for its end, if that is what it is playing.
  engine::Routine IsPlayingAnim(std::string name);
  /// Lets it fidget between its idle moves.
  void ToggleWaiting(bool on);
  /// Switched off, it goes back to what it did before.
  void ToggleBasicHint(bool on);
  void ShowInteractHint();

  void PlaySound(const std::string& name);
  void ChangeCloth(engine::Asset<engine::VectorPicture> texture);

  AnimalSlot* GetSlot(AnimalSlotType slotType);
  /// False where there is no such slot or it is taken.
  bool AttachItemToHand(AnimalSlotType slotType, engine::SceneObject& item);
  /// False where there is no such slot.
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
