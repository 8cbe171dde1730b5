#include "common/timing/InvokeHelper.h"

#include "common/timing/InvokeExtensions.h"
#include "engine/scene/World.h"

namespace Inkleaf {

using engine::Callback;
using engine::RoutineHandle;
using engine::World;

namespace {
struct Shared {
  engine::Ref<InvokeHelper> helper;
};
}  // namespace

InvokeHelper& InvokeHelper::Instance() {
  auto& helper = World::Get().Part<Shared>().helper;
  if (!helper || helper->IsDestroyed()) helper = &engine::SceneObject::Make("InvokeHelper").Add<InvokeHelper>();
  return *helper;
}

RoutineHandle InvokeHelper::Invoke(Callback<> action, double waitingTime) {
  if (!World::IsRunning()) return {};
  return Instance().Start(InvokeExtensions::DelayRun(std::move(action), waitingTime));
}
RoutineHandle InvokeHelper::Invoke(Callback<> action, int frames) {
  if (!World::IsRunning()) return {};
  return Instance().Start(ExecuteMethodAfterFrames(std::move(action), frames));
}

void InvokeHelper::CleanInvokes() {
  if (World::IsRunning()) Instance().StopRoutines();
}

engine::Routine InvokeHelper::ExecuteMethodAfterFrames(Callback<> action, int frames) {
  for (int i = 0; i < frames; ++i) co_await engine::EndOfFrame();
  action();
}

}  // namespace Inkleaf
