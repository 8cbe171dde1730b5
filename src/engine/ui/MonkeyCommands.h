#pragma once

#include "engine/routine/Routine.h"

#include <random>
#include <string>

namespace engine {

/// Makes up a monkey's moves. It has its own dice, so that a seed gives the same hands whatever the application draws.
class Hands {
 public:
  explicit Hands(unsigned seed) : dice(seed) {}

  /// As lines of a script. `spared` names an object that they don't touch.
  std::string NextMoves(bool withBackKey, std::string_view spared = {});

 private:
  double Between(double least, double most) { return least + (most - least) * dice() / (dice.max() + 1.0); }
  /// Mostly on something that can be touched.
  std::string Place(std::string_view spared);

  std::mt19937 dice;
};

/// Plays lines of a script, for commands that make up moves.
Routine PlayMoves(std::string moves);

/// Gives scripts the commands that try whether something stands a child's hands: monkey, until.
void AddMonkeyCommands();

}  // namespace engine
