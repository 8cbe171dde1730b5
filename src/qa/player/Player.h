#pragma once

namespace Inkleaf {

/// Gives scripts the words with which tools/play-course plays by itself: solve, census, slow.
void AddPlayerWords();

}  // namespace Inkleaf
