#pragma once

#include "engine/scene/Component.h"

// Functions for calling something later. They differ only in the object that runs the waiting routine, and so in what
// ends it early:
//
//     component.CallAfter                          the component's end; it goes on while hidden
//     InvokeExtensions, CommonUtils::DelayCall     the component's end, or hiding its object
//     InvokeHelper                                 leaving the scene
//     DelayInvoker, ZMBaseInvokeHelper             nothing
//
// Seconds are game time, and a wait of 0 s ends in the next frame. To cancel a call, Stop() its handle.

namespace Inkleaf {

namespace InvokeExtensions {
/// Null if the owner isn't active and enabled.
engine::RoutineHandle Invoke(engine::Component& owner, engine::Callback<> action, double waitingTime);
/// Calls immediately for 0 frames.
engine::RoutineHandle InvokeFrame(engine::Component& owner, engine::Callback<> action, int frames);
/// Stops all routines of the host, not only delayed calls.
inline void CancelAllInvokes(engine::Component& host) { host.StopRoutines(); }
/// Returns the waiting routine, which the caller must start. A `double` means seconds, an `int` frames.
engine::Routine DelayRun(engine::Callback<> action, double delayTime);
engine::Routine DelayRun(engine::Callback<> action, int frames);
}  // namespace InvokeExtensions

namespace InvokeHelper {
engine::RoutineHandle Invoke(engine::Callback<> action, double waitingTime);
/// Calls at the end of the n-th frame, counting this one; immediately for 0.
engine::RoutineHandle InvokeFrame(engine::Callback<> action, int frames);
void CleanInvokes();
}  // namespace InvokeHelper

namespace DelayInvoker {
/// The component to start routines on that should continue while their own component is hidden, or after its scene.
engine::Component& Instance();
/// Returns a routine, which the caller must start. It calls back only if the owner still exists then.
engine::Routine InvokeRoutine(engine::Ref<engine::Component> owner, double delay, engine::Callback<> callback);
}  // namespace DelayInvoker

namespace CommonUtils {
/// Does nothing if the component is null.
void DelayCall(const engine::Ref<engine::Component>& mono, engine::Callback<> call, double delay);
/// Stops the routine in `slot`, and starts the new one in its place.
engine::RoutineHandle StartRoutine(engine::Component& mono, engine::Routine routine, engine::RoutineHandle& slot);
}  // namespace CommonUtils

}  // namespace Inkleaf

namespace ZM::Base::ZMBaseInvokeHelper {
engine::RoutineHandle Invoke(engine::Callback<> action, double waitingTime);
engine::RoutineHandle InvokeRealTime(engine::Callback<> action, double waitingTime);
void CleanInvokes();
}  // namespace ZM::Base::ZMBaseInvokeHelper
