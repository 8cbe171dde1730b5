#pragma once

#include <optional>
#include <random>
#include <string>

namespace Inkleaf {

/// The next moves that a child can make, as script commands. The solvers only read the game's state.
struct Moves {
  std::string right;  // empty while the child has to wait
  std::string wrong;  // empty if no move is wrong
};

/// Returns what to say if the microphone is listening, else null.
std::optional<Moves> SolveSpeaking();
/// Returns the moves for the first game on the screen that waits for a touch; null if its kind has no solver.
std::optional<Moves> SolveGame();
/// Returns a move without effect, as a child might try it: a mistake, a drag that ends half-way, or a tap on nothing.
std::string FruitlessMove();
/// Returns a random move for unknown games: a tap on an object with a collider, or a drag between two of them.
std::string TryAnything(std::mt19937& dice);

}  // namespace Inkleaf
