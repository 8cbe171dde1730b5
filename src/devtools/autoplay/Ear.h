#pragma once

#include "engine/sound/AudioSource.h"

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
  double lastVoice = 0;
  bool childMoved = false;
};

}  // namespace Inkleaf
