#pragma once

#include "engine/sound/AudioSource.h"

#include <set>

namespace Inkleaf {

/// Follows who speaks. It prints each line as it begins, and warns of what a parent would notice: two voices at once,
/// and a line that is cut off although the child kept still.
class Ear {
 public:
  /// Once a frame. What is being said when the child moves, it may well interrupt.
  void Listen(bool childMoves);
  bool SomebodySpeaks() const { return !lines.empty(); }
  /// Seconds since anybody spoke.
  double Silence() const;

  /// From here on it learns what the child is asked to do, until the child makes a move.
  void ExpectQuestion();
  /// When such a question was last heard, except as an answer that each of the child's moves brings.
  double LastAsked() const { return lastAsked; }

  std::string step;  // which its warnings name; without one it gives none

 private:
  struct Line {
    engine::Ref<engine::AudioSource> source;
    std::string name;
    double heard = 0, length = 0;  // seconds
    bool interrupted = false;
  };
  void Begin(engine::AudioSource& source);
  void Warn(const std::string& text) const;

  std::vector<Line> lines;
  std::set<std::string> questions, answers, answersBefore;  // what was said after the child's last two moves
  double lastVoice = 0, lastAsked = 0;
  bool childMoved = false, hasTried = false;
};

}  // namespace Inkleaf
