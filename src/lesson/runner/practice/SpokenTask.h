#pragma once

#include "lesson/runner/practice/ActivityChildComponent.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

/// Says again what the child has to do, in activities without a question button. The template parts/SpokenTask has one.
class SpokenTask : public ActivityChildComponent {
 public:
  engine::Asset<SoundInfo> sound;

  float AskAgain() override { return ZM::LK::Core::ActivitySoundManager::Play(sound); }
};
ENGINE_DESCRIBE(SpokenTask, (ActivityChildComponent), (sound))

}  // namespace Inkleaf
