#pragma once

#include <stdexcept>

namespace engine {

/// Work that a hand-driven run waits for does not end.
class StalledRun : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// The clock of a run that plays itself: frames go as fast as the machine can, yet no game time passes
/// while a request, a file, a worker or a native answer is under way (World::Pending).
class HandClock {
 public:
  /// How many seconds of real time it waits for one frame.
  explicit HandClock(double patience = 30) : patience(patience) {}

  /// Throws StalledRun, naming what it waited for.
  void Frame();

 private:
  double patience;
};

}  // namespace engine
