/*
 * Hands actions to the main thread, with or without a delay, and to background workers.
 */
#include "framework/tasks/ZMBaseThreadManager.h"

#include "engine/base/MainThread.h"
#include "engine/routine/Background.h"
#include "engine/scene/World.h"

namespace ZM::Base {

using engine::MainThread;
using engine::World;

void ZMBaseThreadManager::QueueOnMainThread(std::function<void()> action, double time) {
  if (time == 0) return MainThread::Post(std::move(action));
  if (!MainThread::IsThis()) {
    // Posts the whole call again, so that the world is used only on the main thread. The delay
    // starts counting there.
    return MainThread::Post([action = std::move(action), time] { QueueOnMainThread(action, time); });
  }
  if (!World::IsRunning()) return;
  auto& manager = World::Get().Persistent<ZMBaseThreadManager>("ZMBaseThreadManager");
  manager.CallAfter(time, Bind(&manager, std::move(action)));
}

void ZMBaseThreadManager::RunAsync(std::function<void()> action) {
  // The comma operator adds a result for RunInBackground, which the empty second callback ignores.
  engine::RunInBackground([action = std::move(action)] { return action(), true; }, [](bool) {});
}

}  // namespace ZM::Base
