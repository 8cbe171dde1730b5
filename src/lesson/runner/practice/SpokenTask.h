#pragma once

#include "lesson/runner/practice/ActivityChildComponent.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

/// Says again what the child has to do, in activities without a question button. The template parts/SpokenTask has one.
class SpokenTask : public ActivityChildComponent {
 public:
  engine::Asset<SoundInfo> sound;

  float AskAgain() override {
    using ZM::LK::Core::ActivitySoundManager;
    return sound && !ActivitySoundManager::IsSoundPlaying(sound->name) ? ActivitySoundManager::Play(sound) : 0;
  }
};
ENGINE_DESCRIBE(SpokenTask, (ActivityChildComponent), (sound))

}  // namespace Inkleaf
