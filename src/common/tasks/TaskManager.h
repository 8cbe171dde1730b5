#pragma once

#include "common/tasks/TaskState.h"

namespace ZMCommon {

/// Where tasks run, across scene loads.
class TaskManager : public engine::Component {
 public:
  static std::shared_ptr<TaskState> CreateTask(engine::Routine routine);
};

}  // namespace ZMCommon
