#pragma once

#include <chrono>
#include <ctime>

namespace engine {

/// The date and the time of day. They go on with the run's own time from where they were set, unless they follow the
/// system's clock.
struct WallClock {
  using Moment = std::chrono::system_clock::time_point;
  static Moment Now();
  /// The same as people here read it: fmt::format("{:%H:%M}", WallClock::Local()), with <fmt/chrono.h>.
  static std::tm Local();
  static void Set(Moment now);
  /// For a person's run: its own time stands still while the computer sleeps.
  static void FollowSystem();
};

}  // namespace engine
