#pragma once

#include "common/tasks/Task.h"

namespace ZM::Base {

/// Where the framework's tasks run, across scene loads.
class ZMBaseTaskManager : public engine::Component {
 public:
  using ZMBaseTaskState = ZMCommon::TaskState;
  static std::shared_ptr<ZMBaseTaskState> CreateTask(engine::Routine routine);
};

/// A routine that can be paused and stopped, for framework code that is no component. Unlike those of the product, its
/// first step comes one frame after the start.
class ZMBaseTask : public ZMCommon::Task {
 public:
  explicit ZMBaseTask(engine::Routine routine, bool autoStart = true)
      : Task(ZMBaseTaskManager::CreateTask(std::move(routine)), autoStart) {}
};

}  // namespace ZM::Base
