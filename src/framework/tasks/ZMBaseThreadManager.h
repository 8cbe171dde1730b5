#pragma once

#include "engine/scene/Component.h"

#include <functional>

namespace ZM::Base {

/// The way between the main thread and the workers.
class ZMBaseThreadManager : public engine::Component {
 public:
  /// From any thread: the action runs on the main one, at the start of the next frame or after so many seconds of game
  /// time. An error ends only that action.
  static void QueueOnMainThread(std::function<void()> action, double time = 0);

  /// Work that touches nothing of the main thread's. Eight jobs run at once; what comes meanwhile waits its turn.
  static void RunAsync(std::function<void()> action);
};

}  // namespace ZM::Base
