#pragma once

#include <functional>

namespace engine {

/// Runs functions from other threads on the main thread, between frames and in the order in which they were posted.
/// An exception ends only the function that threw it.
struct MainThread {
  /// May be called from any thread. Functions posted after the end of the run are dropped.
  static void Post(std::function<void()> work);
  static bool IsThis();
  /// Whether functions are waiting.
  static bool HasWork();

  /// Runs the waiting functions. The World calls it.
  static void Run();
  static void Begin();
  static void End();
};

}  // namespace engine
