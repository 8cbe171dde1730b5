#pragma once

#include "engine/scene/Component.h"

#include <functional>

namespace ZM::Base {

/// Passes work between the main thread and the workers.
class ZMBaseThreadManager : public engine::Component {
 public:
  /// May be called from any thread. The action runs on the main thread, at the start of the next frame or after `time`
  /// seconds of game time. An error ends only that action.
  static void QueueOnMainThread(std::function<void()> action, double time = 0);

  /// Runs an action on a worker. It must not use anything that belongs to the main thread. Up to eight actions run at
  /// once; the others wait.
  static void RunAsync(std::function<void()> action);
};

}  // namespace ZM::Base
