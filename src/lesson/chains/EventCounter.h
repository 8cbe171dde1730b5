#pragma once

#include "engine/base/Callback.h"

namespace ZM::LK::Core {

/// Calls back at every n-th count.
class EventCounter {
 public:
  EventCounter(int count, engine::Callback<> callback) : triggerCount(count), CallbackEvent(std::move(callback)) {}

  void Count() {
    if (++currentCount < triggerCount) return;
    currentCount = 0;
    CallbackEvent();
  }
  void Clear() { currentCount = 0; }

 private:
  int triggerCount;
  int currentCount = 0;
  engine::Callback<> CallbackEvent;
};

}  // namespace ZM::LK::Core
