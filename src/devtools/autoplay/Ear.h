#pragma once

#include "engine/sound/AudioSource.h"

#include <set>

namespace Inkleaf {

/// Monitors the spoken lines for the self-player. It prints each line when it begins, and warns if two lines are spoken
/// at once, or if a line is cut off although the child did nothing.
class Ear {
 public:
  /// Call this once in each frame. A line that is being spoken when the child makes a move may be cut off.
  void Listen(bool childMoves);
  bool SomebodySpeaks() const { return !lines.empty(); }
  /// Returns how many seconds ago somebody spoke last.
  double Silence() const;

  /// Call this before a question. All lines until the child's next move count as the question.
  void ExpectQuestion();
  /// Returns when a line of the question was heard last. Repetitions that only answer a move of the child don't count.
  double LastAsked() const { return lastAsked; }

  std::string step;        // the name for its warnings
  bool isPatient = false;  // the child lets everybody finish, so that no line needs to be cut off

 private:
  struct Line {
    engine::Ref<engine::AudioSource> source;
    std::string name;
    double heard = 0, length = 0;  // seconds
    double under = 0;              // seconds in which a later line was spoken over it
    bool interrupted = false;
  };
  void Begin(engine::AudioSource& source);
  void FindVoicesUnderOthers();
  void Warn(const std::string& text) const;

  std::vector<Line> lines;
  // the question, and the lines after the child's last two moves
  std::set<std::string> questions, answers, answersBefore;
  double lastVoice = 0, lastAsked = 0;
  bool childMoved = false, hasTried = false;
};

}  // namespace Inkleaf
