#pragma once

#include <chrono>

namespace engine {

/// The date and the time of day. In a hand-driven run they go on with its own time from where they were set.
struct WallClock {
  using Moment = std::chrono::system_clock::time_point;
  static Moment Now();
  static void Set(Moment now);
};

}  // namespace engine
