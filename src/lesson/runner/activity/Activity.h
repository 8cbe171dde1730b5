#pragma once

#include "engine/base/Callback.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

namespace ZM::LK::Core {

/// One step of a lesson. An ActivityManager prepares it, starts it, and continues when it calls DoFinish.
class Activity : public engine::Component {
 public:
  using FinishCallback = engine::Callback<Activity&>;

  bool allowInteract = false;
  engine::Callback<> OnActivityStart;

  /// If Initialize throws, the error is logged, and the step is passed over when its turn comes.
  void InitializeActivity();
  void StartActivity(FinishCallback finishCallback);
  void ToggleEnable(bool enable);
  bool CanInteract() const { return allowInteract; }

  virtual void Initialize() = 0;
  virtual void DoStart() = 0;
  virtual void DoToggleEnable(bool enable) = 0;
  /// Call it when the step is finished.
  virtual void DoFinish() { FinishDelegate(*this); }

 protected:
  /// Called in place of DoStart if Initialize has thrown.
  virtual void PassOver() { DoFinish(); }

  FinishCallback FinishDelegate;

 private:
  bool isBroken = false;
};
ENGINE_DESCRIBE(Activity, (engine::Component), (allowInteract, DoFinish))

using IActivity = Activity;

}  // namespace ZM::LK::Core
