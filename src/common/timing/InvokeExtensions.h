#pragma once

#include "engine/scene/Component.h"

/// Delayed calls that end with the component that asked for them, and when its object is deactivated.
namespace Inkleaf::InvokeExtensions {

/// After so many seconds of game time, never at once. None where the owner is not active and enabled.
engine::RoutineHandle Invoke(engine::Component& owner, engine::Callback<> action, double waitingTime);
/// After so many frames; at once for 0.
engine::RoutineHandle InvokeFrame(engine::Component& owner, engine::Callback<> action, int frame);
inline void StopIEnumerator(engine::Component&, engine::RoutineHandle routine) { routine.Stop(); }

// The same as routines, for the caller to start.
engine::Routine DelayRun(engine::Callback<> action, double delayTime);
engine::Routine DelayRun(engine::Callback<> action, int frame);

}  // namespace Inkleaf::InvokeExtensions
