#pragma once

#include "common/tasks/Task.h"

namespace ZM::Base {

/// Where the framework's tasks run, across scene loads.
class ZMBaseTaskManager : public engine::Component {
 public:
  using ZMBaseTaskState = ZMCommon::TaskState;
  static std::shared_ptr<ZMBaseTaskState> CreateTask(engine::Routine routine);
};

/// A routine that can be paused and stopped, for framework code that isn't a component. It starts one frame later
/// than the product's.
class ZMBaseTask : public ZMCommon::Task {
 public:
  explicit ZMBaseTask(engine::Routine routine, bool autoStart = true)
      : Task(ZMBaseTaskManager::CreateTask(std::move(routine)), autoStart) {}
};

}  // namespace ZM::Base
