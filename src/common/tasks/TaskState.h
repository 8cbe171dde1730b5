#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

#include <memory>
#include <optional>

namespace ZMCommon {

/// A routine that others can pause and stop. Both take effect when the routine would next continue: if it is stopped
/// during a wait of 2 s, Finished is raised at the end of that wait.
class TaskState : public engine::Owner, public std::enable_shared_from_this<TaskState> {
 public:
  enum class FirstStep { InsideStart, OneFrameLater };
  TaskState(engine::Routine routine, engine::Component* host, FirstStep firstStep)
      : routine(std::move(routine)), host(host), firstStep(firstStep) {}

  void Start();
  /// For use in another routine: `co_await state->StartAndWait();`
  engine::Routine StartAndWait() { return StartAndWait(shared_from_this()); }
  void Stop() { stopped = steering.ended = true; }
  void Pause() { steering.paused = true; }
  void Unpause() { steering.paused = false; }

  bool Running() const { return !steering.ended; }
  bool Paused() const { return steering.paused; }

  engine::Event<bool> Finished;  // true if it was stopped; not raised after an error

 private:
  static engine::Routine StartAndWait(std::shared_ptr<TaskState> task);
  static engine::Routine Drive(std::shared_ptr<TaskState> task);

  std::optional<engine::Routine> routine;
  engine::Ref<engine::Component> host;
  FirstStep firstStep;
  engine::RoutineHandle driving;
  engine::Steering steering{.ended = true};
  bool stopped = false;
};

}  // namespace ZMCommon
