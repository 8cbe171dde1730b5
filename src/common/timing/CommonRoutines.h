#pragma once

#include "common/timing/InvokeExtensions.h"

namespace Inkleaf::CommonUtils {

/// After so many seconds of game time, as long as the component is there. Nothing happens without one.
inline void DelayCall(const engine::Ref<engine::Component>& mono, engine::Callback<> call, double delay) {
  if (mono) mono->Start(InvokeExtensions::DelayRun(std::move(call), delay));
}

/// Runs a routine in place of the one that a slot holds.
inline engine::RoutineHandle StartRoutine(engine::Component& mono, engine::Routine routine,
                                          engine::RoutineHandle& slot) {
  slot.Stop();
  return slot = mono.Start(std::move(routine));
}
inline void StopRoutine(engine::Component&, engine::RoutineHandle& slot) {
  slot.Stop();
  slot = {};
}

}  // namespace Inkleaf::CommonUtils
