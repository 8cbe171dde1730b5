#pragma once

#include <algorithm>
#include <cmath>

namespace Inkleaf {

/// Something to show for a wait of unknown length: quick at first, and after `duration` seconds seven eighths of the
/// way.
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
