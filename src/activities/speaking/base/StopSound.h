#pragma once

#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

/// Stops a sound. Does nothing if the template has set none.
inline void StopSound(const engine::Asset<SoundInfo>& sound) {
  if (sound) ZM::LK::Core::ActivitySoundManager::StopSound(sound->name);
}

}  // namespace Inkleaf
