#pragma once

namespace Inkleaf {

/// Gives scripts the words for sounds: hear, play, stop.
void AddSoundWords();

}  // namespace Inkleaf
