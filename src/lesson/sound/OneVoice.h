#pragma once

#include "lesson/sound/ActivitySoundManager.h"

namespace ZM::LK::Core {

/// For things that say their words when a child touches them: each word cuts off the one before.
class OneVoice {
 public:
  /// Returns its length in seconds.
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
