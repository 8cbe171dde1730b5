#pragma once

#include "engine/scene/Component.h"

namespace Inkleaf {

/// A host for routines that shall outlive the component that asked for them, and its scene:
///
///     finishing = DelayInvoker::Instance().Start(DelayInvoker::InvokeRoutine(this, 0.5, Bind(this,
///     &Writing::Finish)));
class DelayInvoker : public engine::Component {
 public:
  static DelayInvoker& Instance();

  /// A routine that calls back after so many seconds of game time, if the owner is still there then.
  static engine::Routine InvokeRoutine(engine::Ref<engine::Component> owner, double delay, engine::Callback<> callback);
  void CancelInvoke(engine::RoutineHandle routine) { routine.Stop(); }
  void CancelAllInvokes() { StopRoutines(); }
};

}  // namespace Inkleaf
