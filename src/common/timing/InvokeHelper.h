#pragma once

#include "engine/scene/Component.h"

namespace Inkleaf {

/// Delayed calls for anybody. The helper belongs to the scene in which it was first used: when that is left, the calls
/// that still wait are dropped, and the next one makes a new helper.
class InvokeHelper : public engine::Component {
 public:
  /// After so many seconds of game time, never at once.
  static engine::RoutineHandle Invoke(engine::Callback<> action, double waitingTime);
  /// At the end of the so-manieth frame, this one counted; at once for 0.
  static engine::RoutineHandle Invoke(engine::Callback<> action, int frames);
  static void CancelInvoke(engine::RoutineHandle routine) { routine.Stop(); }
  static void CleanInvokes();

 private:
  static InvokeHelper& Instance();
  static engine::Routine ExecuteMethodAfterFrames(engine::Callback<> action, int frames);
};

}  // namespace Inkleaf
