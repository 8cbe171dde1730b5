#pragma once

#include <optional>
#include <random>
#include <string>

namespace Inkleaf {

class PracticeActivity;

/// The innermost activity in which it is the child's turn; null while there is none.
PracticeActivity* Practising();

/// What a child can do next, as lines of a script. Nothing here changes the game: only the moves do.
struct Moves {
  std::string right;  // empty while the child has to wait
  std::string wrong;  // empty if no move is wrong
};

/// The commands of a move without its pauses, in one line.
std::string Brief(const std::string& move);

/// Returns what the child can say; null if no microphone listens.
std::optional<Moves> SolveSpeaking();
/// Returns the moves for the first game on the screen that waits for a touch; null if its kind has no solver.
std::optional<Moves> SolveGame();
/// Returns a move without effect, as a child might try it: a mistake, a drag that ends half-way, or a tap on nothing.
std::string FruitlessMove();
/// Returns a random move for unknown games: a tap on an object with a collider, or a drag between two of them.
std::string TryAnything(std::mt19937& dice);

}  // namespace Inkleaf
