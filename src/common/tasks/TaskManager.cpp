#include "common/tasks/TaskManager.h"

#include "engine/scene/World.h"

namespace ZMCommon {

std::shared_ptr<TaskState> TaskManager::CreateTask(engine::Routine routine) {
  auto* host = engine::World::IsRunning() ? &engine::World::Get().Persistent<TaskManager>("TaskManager") : nullptr;
  return std::make_shared<TaskState>(std::move(routine), host, TaskState::FirstStep::InsideStart);
}

}  // namespace ZMCommon
