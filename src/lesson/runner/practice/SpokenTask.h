#pragma once

#include "lesson/runner/practice/ActivityChildComponent.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

/// What a child is asked to do, in an activity without a question button: parts/SpokenTask.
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
