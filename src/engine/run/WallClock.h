#pragma once

#include <chrono>
#include <ctime>

namespace engine {

/// The date and the time of day. They advance with the run's own time from the moment that was set, unless they follow
/// the system's clock.
struct WallClock {
  using Moment = std::chrono::system_clock::time_point;
  static Moment Now();
  /// The local time: fmt::format("{:%H:%M}", WallClock::Local()), with <fmt/chrono.h>.
  static std::tm Local();
  static void Set(Moment now);
  /// For runs with a window, because a run's own time stands still while the computer sleeps.
  static void FollowSystem();
};

}  // namespace engine
