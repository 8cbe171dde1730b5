#pragma once

#include "engine/routine/Routine.h"

#include <string>

namespace engine {

/// Plays lines of a script, for words that make up moves.
Routine PlayMoves(std::string moves);

/// Gives scripts the words that try whether something stands a child's hands: monkey, until.
void AddMonkeyWords();

}  // namespace engine
