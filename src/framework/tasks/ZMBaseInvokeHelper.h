#pragma once

#include "engine/scene/Component.h"

namespace ZM::Base {

/// Delayed calls that survive scene loads. They never come at once: a wait of 0 s ends in the next frame.
class ZMBaseInvokeHelper : public engine::Component {
 public:
  static engine::RoutineHandle Invoke(engine::Callback<> action, double waitingTime);  // seconds of game time
  static engine::RoutineHandle InvokeRealTime(engine::Callback<> action, double waitingTime);
  static void CancelInvoke(engine::RoutineHandle routine) { routine.Stop(); }
  static void CleanInvokes();

 private:
  static ZMBaseInvokeHelper& Instance();
  static engine::Routine RunAfterRealTime(engine::Callback<> action, double waitingTime);
};

}  // namespace ZM::Base
