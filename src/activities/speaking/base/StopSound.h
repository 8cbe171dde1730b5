#pragma once

#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

/// For a sound that a template may leave out.
inline void StopSound(const engine::Asset<SoundInfo>& sound) {
  if (sound) ZM::LK::Core::ActivitySoundManager::StopSound(sound->name);
}

}  // namespace Inkleaf
