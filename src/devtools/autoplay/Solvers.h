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
  std::string right;  // empty while the child has to wait for it
  std::string wrong;  // empty where nothing is wrong
};

/// The commands of a move without its pauses, in one line.
std::string Brief(const std::string& move);

/// While a microphone listens.
std::optional<Moves> SolveSpeaking();
/// For the first game on the screen that waits for a finger, among the kinds that are known here.
std::optional<Moves> SolveGame();
/// What a child might try who doesn't know better: a mistake, a drag that ends half-way, or a tap beside everything.
std::string FruitlessMove();
/// For any other: a tap on something that can be touched, or a drag from one such thing to another.
std::string TryAnything(std::mt19937& dice);

}  // namespace Inkleaf
