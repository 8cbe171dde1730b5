/*
 * Runs delayed actions as routines on one persistent component, in game time or in real time.
 */
#include "framework/tasks/ZMBaseInvokeHelper.h"

#include "common/timing/InvokeExtensions.h"
#include "engine/scene/World.h"

namespace ZM::Base {

using engine::Callback;
using engine::RoutineHandle;
using engine::World;

ZMBaseInvokeHelper& ZMBaseInvokeHelper::Instance() {
  return World::Get().Persistent<ZMBaseInvokeHelper>("ZMBaseInvokeHelper");
}

RoutineHandle ZMBaseInvokeHelper::Invoke(Callback<> action, double waitingTime) {
  // Without a running world the action is dropped, and the caller gets an empty handle.
  if (!World::IsRunning()) return {};
  return Instance().Start(Inkleaf::InvokeExtensions::DelayRun(std::move(action), waitingTime));
}
RoutineHandle ZMBaseInvokeHelper::InvokeRealTime(Callback<> action, double waitingTime) {
  if (!World::IsRunning()) return {};
  return Instance().Start(RunAfterRealTime(std::move(action), waitingTime));
}

void ZMBaseInvokeHelper::CleanInvokes() {
  // Ends the pending calls of all callers, in both kinds of time.
  if (World::IsRunning()) Instance().StopRoutines();
}

// The action is taken by value, so the routine owns it while it waits; a reference could outlive
// the caller's object.
engine::Routine ZMBaseInvokeHelper::RunAfterRealTime(Callback<> action, double waitingTime) {
  co_await engine::RealSeconds(waitingTime);
  action();
}

}  // namespace ZM::Base
