/*
 * Wraps a routine in a task state whose host is one persistent component.
 */
#include "framework/tasks/ZMBaseTask.h"

#include "engine/scene/World.h"

namespace ZM::Base {

std::shared_ptr<ZMCommon::TaskState> ZMBaseTaskManager::CreateTask(engine::Routine routine) {
  // Without a running world the state is still created, but with a null host.
  auto* host =
      engine::World::IsRunning() ? &engine::World::Get().Persistent<ZMBaseTaskManager>("ZMBaseTaskManager") : nullptr;
  return std::make_shared<ZMBaseTaskState>(std::move(routine), host, ZMBaseTaskState::FirstStep::OneFrameLater);
}

}  // namespace ZM::Base
