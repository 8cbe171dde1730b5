#pragma once

#include "engine/fields/Describe.h"
#include "framework/tasks/ZMBaseTask.h"

#include <optional>
#include <string>
#include <vector>

namespace ZM::Base {

/// When the state of the connection is looked at: twice on the way, and at its end.
enum class CheckType { FirstTime, SecondTime, Offline, Online };
ENGINE_DESCRIBE_ENUM(CheckType, FirstTime, SecondTime, Offline, Online)

class ZMBaseConnectionStateChecker {
 public:
  static constexpr double FirstCheckTime = 10, SecondCheckTime = 20;  // seconds of game time

  void StartChecking(engine::Callback<CheckType> callback);
  void StopChecking();

 private:
  std::optional<ZMBaseTask> checking;
};

}  // namespace ZM::Base
