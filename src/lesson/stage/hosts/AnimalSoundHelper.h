#pragma once

#include "lesson/stage/hosts/AnimalNames.h"
#include "sound/SoundPlayer.h"

namespace ZM::LK::Core {

/// Lets characters greet, rejoice and wonder in their own voices.
class AnimalSoundHelper : public engine::Component {
 public:
  engine::Ref<ZMCommon::SoundPlayer> soundPlayer;  // default: the one on the same object

  /// Returns an empty name for characters without a voice.
  static std::string SoundName(LessonAnimalType animalType, AnimalToneType animalToneType);
  void PlayAnimalSound(LessonAnimalType animalType, AnimalToneType animalToneType);
  void SetSoundPlayer(ZMCommon::SoundPlayer* player) { soundPlayer = player; }
};
ENGINE_DESCRIBE(AnimalSoundHelper, (engine::Component), (soundPlayer))

}  // namespace ZM::LK::Core
