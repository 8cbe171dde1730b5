#pragma once

namespace engine {

/// Gives scripts the words that try whether something stands a child's hands: monkey, until.
void AddMonkeyWords();

}  // namespace engine
