#pragma once

#include "engine/tween/Ease.h"
#include "lesson/stage/hosts/LessonAnimalHolder.h"

namespace ZM::LK::Core {

/// A host of the stage, Zumo or Fenno: "JumpIn", "JumpOut" and "HighFive" also take it to its places.
class ZumoHolder : public LessonAnimalHolder {
 public:
  enum class AnimalPosition { Normal, Hide, HighFive, Middle, MiddleHide, Left, LeftHide, Custom = 99 };
  struct PositionConfig {
    AnimalPosition Type = AnimalPosition::Normal;
    engine::Ref<engine::SceneObject> Reference;
  };

  std::vector<PositionConfig> positions;  // default for each: the holder's own position

  void LoadAnimal() override;
  void PlayAnimalAnimation(const std::string& animation, float crossFadeDuration = 0.1f,
                           HolderState holderState = HolderState::Right) override;
  void TakePhoto(const std::string& photoName);

  glm::vec3 GetPosition(AnimalPosition position) const;
  static AnimalPosition ChooseAnimalPosition(HolderState holderState, bool isAnimalShow);
  void ChangeAnimalPosition(AnimalPosition position, bool withTween, engine::Ease ease = engine::Ease::InOutQuad);
  /// Moves the host to a world position, and ends an earlier move.
  void ChangeAnimalPosition(glm::vec3 targetPosition, double duration, engine::Ease ease = engine::Ease::InOutQuad);

  /// Also receives the event "TakePhoto".
  void OnStart(const std::string& eventName, const std::string& eventParam) override;
};
ENGINE_DESCRIBE_ENUM(ZumoHolder::AnimalPosition, Normal, Hide, HighFive, Middle, MiddleHide, Left, LeftHide, Custom)
ENGINE_DESCRIBE(ZumoHolder::PositionConfig, (), (Type, Reference))
ENGINE_DESCRIBE(ZumoHolder, (LessonAnimalHolder), (positions, TakePhoto))

}  // namespace ZM::LK::Core
