#pragma once

#include <cstdint>

namespace engine {

/// The three clocks of a run, in seconds. Inside a fixed step, Delta is the length of that step.
struct Time {
  static constexpr float FixedDelta = 0.02f;

  static double Now();          // game time: scaled, and the same all through a frame
  static float Delta();         // game time since the last frame
  static double UnscaledNow();  // like game time, but not scaled
  static float UnscaledDelta();
  static double Real();         // since the start of the run, moving on within a frame
  static float SmoothDelta();   // Delta, evened out over some frames
  static std::int64_t Frame();  // number of the frame, from 1
  static float StepPart();      // how much of the next fixed step has gone by, from 0 to 1

  /// The machine's own clock, which also runs in headless runs and tests. For measurements only, never for the game.
  static double Steady();

  static float Scale();
  static void SetScale(float scale);  // 0 stands still

  /// Frames a second that the application asks for.
  static int TargetRate();
  static void SetTargetRate(int framesPerSecond);
};

}  // namespace engine
