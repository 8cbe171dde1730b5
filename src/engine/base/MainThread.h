#pragma once

#include <functional>

namespace engine {

/// Brings work from other threads to the main one. It runs between frames, in the order in which it
/// came; an error ends only the piece that raised it.
struct MainThread {
  /// From any thread. What comes after the end of the run is dropped.
  static void Post(std::function<void()> work);
  static bool IsThis();
  /// Whether something waits to be run.
  static bool HasWork();

  /// Runs what has come so far. The World calls it.
  static void Run();
  static void Begin();
  static void End();
};

}  // namespace engine
