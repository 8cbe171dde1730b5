#include "common/tasks/TaskState.h"

namespace ZMCommon {

using engine::Routine;

void TaskState::Start() {
  steering.ended = false;
  if (host && !driving.IsRunning()) driving = host->Start(Drive(shared_from_this()));
}

Routine TaskState::StartAndWait(std::shared_ptr<TaskState> task) {
  task->Start();
  co_await task->driving;
}

Routine TaskState::Drive(std::shared_ptr<TaskState> task) {
  if (task->firstStep == FirstStep::OneFrameLater) co_await engine::NextFrame();
  while (task->steering.paused && !task->steering.ended) co_await engine::NextFrame();
  if (task->routine && !task->steering.ended) {
    Routine wrapped = std::move(*task->routine);
    task->routine.reset();
    try {
      co_await std::move(wrapped).SteeredBy(task->steering);
    } catch (...) {
      task->steering.ended = true;
      throw;
    }
  }
  task->steering.ended = true;
  task->Finished(task->stopped || task->steering.cutOff);
}

}  // namespace ZMCommon
