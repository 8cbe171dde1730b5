#pragma once

#include "engine/scene/Component.h"

#include <optional>
#include <random>
#include <vector>

namespace Inkleaf {

/// Countdowns in game time, known by their ids. They go on across scene loads, and time in the background counts.
class Timer : public engine::Component {
 public:
  /// Returns the id. Without autoStart it waits for ResumeTimer.
  static int StartTimer(float time, engine::Callback<> action, bool autoStart = true);
  /// Returns the seconds that were left; 0 for one that is over.
  static float StopTimer(int id);
  static void PauseTimer(int id);
  static void ResumeTimer(int id);

  void OnFrame() override;
  void OnPause(bool paused) override;

 private:
  struct TimeCalculator {
    int id;
    float countdown;
    bool running;
    engine::Callback<> callback;
  };
  static constexpr int kIds = 10000;

  static Timer& Instance();
  std::vector<TimeCalculator>::iterator Find(int id);
  int GetNewID();

  std::vector<TimeCalculator> timers;
  std::minstd_rand draw{std::random_device()()};
  std::optional<double> holdOnTime;  // real time at which the application went to the background
};

}  // namespace Inkleaf
