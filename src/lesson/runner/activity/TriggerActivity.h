#pragma once

#include "lesson/chains/FinishListener.h"
#include "lesson/runner/activity/Activity.h"

#include <vector>

namespace ZM::LK::Core {

/// Sets chains off at its start and at its end, and waits for none of them.
class TriggerActivity : public Activity {
 public:
  float duration = -1;  // seconds between the two
  std::vector<engine::Ref<FinishListener>> OnStartCallbackList, OnFinishCallbackList;

  void Initialize() override {}
  void DoStart() override;
  void DoToggleEnable(bool) override {}

 private:
  void onFinish();
};
ENGINE_DESCRIBE(TriggerActivity, (Activity), (duration, OnStartCallbackList, OnFinishCallbackList))

/// Lasts as long as one chain.
class TriggerBehaviorActivity : public Activity {
 public:
  engine::Ref<FinishListener> Trigger;
  bool skipActivity = false;

  void Initialize() override { Trigger->DoInitialize(); }
  void DoStart() override;
  void DoToggleEnable(bool) override {}
};
ENGINE_DESCRIBE(TriggerBehaviorActivity, (Activity), (Trigger, skipActivity))

}  // namespace ZM::LK::Core
