#pragma once

#include "lesson/chains/FinishListener.h"

#include <string>
#include <vector>

namespace ZM::LK::Core {

/// The chains that a frame animation starts when it reaches a named event.
struct ClipEvent {
  std::string eventName;
  std::vector<engine::Ref<FinishListener>> listerners;
};
ENGINE_DESCRIBE(ClipEvent, (), (eventName, listerners))

}  // namespace ZM::LK::Core
