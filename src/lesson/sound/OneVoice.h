#pragma once

#include "lesson/sound/ActivitySoundManager.h"

namespace ZM::LK::Core {

/// For objects that speak when a child touches them: each sound cuts off the previous one.
class OneVoice {
 public:
  /// Returns the length of the sound in seconds.
  float Say(const engine::Asset<ZMCommon::SoundInfo>& sound) {
    Hush();
    saying = sound;
    return ActivitySoundManager::Play(sound);
  }
  void Hush() const {
    if (saying) ActivitySoundManager::StopSound(saying->name);
  }

 private:
  engine::Asset<ZMCommon::SoundInfo> saying;
};

}  // namespace ZM::LK::Core
