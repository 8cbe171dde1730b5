#pragma once

#include "common/tasks/TaskManager.h"

namespace ZMCommon {

/// A handle for a routine that can be paused and stopped. The routine continues when the handle is destroyed.
///
///     Task erasing(Erase());
///     erasing.Finished().Add(this, &Eraser::OnErased);
class Task {
 public:
  explicit Task(engine::Routine routine, bool autoStart = true)
      : Task(TaskManager::CreateTask(std::move(routine)), autoStart) {}

  void Start() { state->Start(); }
  void Stop() { state->Stop(); }
  void Pause() { state->Pause(); }
  void Unpause() { state->Unpause(); }
  bool Running() const { return state->Running(); }
  bool Paused() const { return state->Paused(); }
  /// Raised at the end, with true when it was stopped.
  engine::Event<bool>& Finished() { return state->Finished; }

 protected:
  Task(std::shared_ptr<TaskState> of, bool autoStart) : state(std::move(of)) {
    if (autoStart) state->Start();
  }

 private:
  std::shared_ptr<TaskState> state;
};

}  // namespace ZMCommon
