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
/// At once for 0 frames.
engine::RoutineHandle InvokeFrame(engine::Component& owner, engine::Callback<> action, int frames);
/// Drops all that runs on the host.
inline void CancelAllInvokes(engine::Component& host) { host.StopRoutines(); }
/// The waiting routine itself, for the caller to start. A whole number counts frames.
engine::Routine DelayRun(engine::Callback<> action, double delayTime);
engine::Routine DelayRun(engine::Callback<> action, int frames);
}  // namespace InvokeExtensions

namespace InvokeHelper {
engine::RoutineHandle Invoke(engine::Callback<> action, double waitingTime);
/// At the end of the so-manieth frame, this one counted; at once for 0.
engine::RoutineHandle InvokeFrame(engine::Callback<> action, int frames);
void CleanInvokes();
}  // namespace InvokeHelper

namespace DelayInvoker {
/// Runs whole routines that should continue while their component is hidden, or after their scene.
engine::Component& Instance();
/// Calls back only if the owner is still there then. For the caller to start.
engine::Routine InvokeRoutine(engine::Ref<engine::Component> owner, double delay, engine::Callback<> callback);
}  // namespace DelayInvoker

namespace CommonUtils {
/// Nothing happens without a component.
void DelayCall(const engine::Ref<engine::Component>& mono, engine::Callback<> call, double delay);
/// Runs a routine in place of the one that a slot holds.
engine::RoutineHandle StartRoutine(engine::Component& mono, engine::Routine routine, engine::RoutineHandle& slot);
}  // namespace CommonUtils

}  // namespace Inkleaf

namespace ZM::Base::ZMBaseInvokeHelper {
engine::RoutineHandle Invoke(engine::Callback<> action, double waitingTime);
engine::RoutineHandle InvokeRealTime(engine::Callback<> action, double waitingTime);
void CleanInvokes();
}  // namespace ZM::Base::ZMBaseInvokeHelper
