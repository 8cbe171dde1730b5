#pragma once

#include "lesson/chains/FinishListener.h"

#include <string>
#include <vector>

namespace ZM::LK::Core {

/// What a flip-book starts when it reaches a named event.
struct ClipEvent {
  std::string eventName;
  std::vector<engine::Ref<FinishListener>> listerners;
};
ENGINE_DESCRIBE(ClipEvent, (), (eventName, listerners))

}  // namespace ZM::LK::Core
