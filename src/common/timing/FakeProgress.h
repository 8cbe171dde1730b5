#pragma once

#include <algorithm>
#include <cmath>

namespace Inkleaf {

/// The progress to show during a wait of unknown length. It rises quickly at first, and reaches seven eighths after
/// `duration` seconds.
class FakeProgress {
 public:
  FakeProgress(float duration, float start, float end) : start(start), end(end), duration(duration) {}

  /// Advances by so many seconds.
  float Advance(float time) {
    currentTime += time;
    const float part = duration > 0 ? std::clamp(currentTime / duration, 0.f, 1.f) : 1;
    return start + (end - start) * (1 - std::pow(0.5f, 3 * part));
  }

 private:
  float start, end, duration, currentTime = 0;
};

}  // namespace Inkleaf
