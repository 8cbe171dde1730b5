#include "common/actions/TAction.h"

#include "engine/base/Log.h"

namespace ZMCommon {

void TAction::Init() {
  initialized = true;
  InitImplementation();
  isActionEnd = false;
  isActionRunning = false;
}

void TAction::StartAction() {
  if (!initialized) engine::log::Warning("Are you sure you started the action before to initialize it on purpose ?");
  StartActionImplementation();
  isActionRunning = true;
  actionStartEvent();
}

void TAction::InterruptAction() {
  InterruptActionImplementation();
  ActionEnd();
}

void TAction::ActionEnd() {
  ActionEndImplementation();
  isActionEnd = true;
  isActionRunning = false;
  actionEndEvent();
}

void TAction::Reset() {
  ResetImplementation();
  isActionEnd = false;
}

}  // namespace ZMCommon
