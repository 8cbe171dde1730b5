#include "common/timing/Later.h"

#include "engine/scene/World.h"

using engine::Callback;
using engine::Component;
using engine::Routine;
using engine::RoutineHandle;
using engine::World;

namespace {

// Each service that can stop all its calls, or on which others start routines, has its own component for them.
struct SceneHost : Component {};
struct LastingHost : Component {};
struct FrameworkHost : Component {};

/// Returns null while the world is being destroyed.
Component* HostInScene() {
  struct Current {
    engine::Ref<Component> host;
  };
  if (!World::IsRunning()) return nullptr;
  auto& host = World::Get().Part<Current>().host;
  if (!host || host->IsDestroyed()) host = &engine::SceneObject::Make("InvokeHelper").Add<SceneHost>();
  return host.Get();
}
Component* HostInFramework() {
  return World::IsRunning() ? &World::Get().Persistent<FrameworkHost>("ZMBaseInvokeHelper") : nullptr;
}

Routine After(engine::QueueWait wait, Callback<> action, int times = 1) {
  for (int i = 0; i < times; ++i) co_await wait;
  action();
}

RoutineHandle StartOn(Component* host, Routine routine) {
  return host && host->IsRunning() ? host->Start(std::move(routine)) : RoutineHandle();
}

}  // namespace

namespace Inkleaf {

Routine InvokeExtensions::DelayRun(Callback<> action, double delayTime) {
  co_await engine::Seconds(delayTime);
  action();
}
Routine InvokeExtensions::DelayRun(Callback<> action, int frames) {
  return After(engine::Frames(frames), std::move(action), frames > 0 ? 1 : 0);
}
RoutineHandle InvokeExtensions::Invoke(Component& owner, Callback<> action, double waitingTime) {
  return StartOn(&owner, DelayRun(std::move(action), waitingTime));
}
RoutineHandle InvokeExtensions::InvokeFrame(Component& owner, Callback<> action, int frames) {
  return StartOn(&owner, DelayRun(std::move(action), frames));
}

RoutineHandle InvokeHelper::Invoke(Callback<> action, double waitingTime) {
  return StartOn(HostInScene(), InvokeExtensions::DelayRun(std::move(action), waitingTime));
}
RoutineHandle InvokeHelper::InvokeFrame(Callback<> action, int frames) {
  return StartOn(HostInScene(), After(engine::EndOfFrame(), std::move(action), frames));
}
void InvokeHelper::CleanInvokes() {
  if (Component* host = HostInScene()) host->StopRoutines();
}

Component& DelayInvoker::Instance() { return World::Get().Persistent<LastingHost>("DelayInvoker"); }
Routine DelayInvoker::InvokeRoutine(engine::Ref<Component> owner, double delay, Callback<> callback) {
  co_await engine::Seconds(delay);
  if (owner) callback();
}

void CommonUtils::DelayCall(const engine::Ref<Component>& mono, Callback<> call, double delay) {
  if (mono) mono->Start(InvokeExtensions::DelayRun(std::move(call), delay));
}
RoutineHandle CommonUtils::StartRoutine(Component& mono, Routine routine, RoutineHandle& slot) {
  slot.Stop();
  return slot = mono.Start(std::move(routine));
}

}  // namespace Inkleaf

namespace ZM::Base {

RoutineHandle ZMBaseInvokeHelper::Invoke(Callback<> action, double waitingTime) {
  return StartOn(HostInFramework(), Inkleaf::InvokeExtensions::DelayRun(std::move(action), waitingTime));
}
RoutineHandle ZMBaseInvokeHelper::InvokeRealTime(Callback<> action, double waitingTime) {
  if (!World::IsRunning()) return {};
  return StartOn(HostInFramework(), After(engine::RealSeconds(waitingTime), std::move(action)));
}
void ZMBaseInvokeHelper::CleanInvokes() {
  if (Component* host = HostInFramework()) host->StopRoutines();
}

}  // namespace ZM::Base
