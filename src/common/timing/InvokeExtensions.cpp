#include "common/timing/InvokeExtensions.h"

namespace Inkleaf {

using engine::Callback;
using engine::Component;
using engine::Routine;
using engine::RoutineHandle;

RoutineHandle InvokeExtensions::Invoke(Component& owner, Callback<> action, double waitingTime) {
  return owner.IsRunning() ? owner.Start(DelayRun(std::move(action), waitingTime)) : RoutineHandle();
}
RoutineHandle InvokeExtensions::InvokeFrame(Component& owner, Callback<> action, int frame) {
  return owner.IsRunning() ? owner.Start(DelayRun(std::move(action), frame)) : RoutineHandle();
}

Routine InvokeExtensions::DelayRun(Callback<> action, double delayTime) {
  co_await engine::Seconds(delayTime);
  action();
}
Routine InvokeExtensions::DelayRun(Callback<> action, int frame) {
  if (frame > 0) co_await engine::Frames(frame);
  action();
}

}  // namespace Inkleaf
