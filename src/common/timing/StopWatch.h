#pragma once

#include "engine/scene/Time.h"

namespace Inkleaf {

/// Measures real time.
class StopWatch {
 public:
  void Reset() { lastTime = engine::Time::Real(); }
  /// Seconds since it was made or reset.
  double GetTime() const { return engine::Time::Real() - lastTime; }

 private:
  double lastTime = engine::Time::Real();
};

}  // namespace Inkleaf
