#pragma once

#include <chrono>
#include <ctime>

namespace engine {

/// The date and the time of day. In a hand-driven run they go on with its own time from where they were set.
struct WallClock {
  using Moment = std::chrono::system_clock::time_point;
  static Moment Now();
  /// The same as people here read it: fmt::format("{:%H:%M}", WallClock::Local()), with <fmt/chrono.h>.
  static std::tm Local();
  static void Set(Moment now);
};

}  // namespace engine
