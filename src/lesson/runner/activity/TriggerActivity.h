#pragma once

#include "lesson/chains/FinishListener.h"
#include "lesson/runner/activity/Activity.h"

#include <vector>

namespace ZM::LK::Core {

/// Starts some chains when it starts and others when it ends, without waiting for any of them.
class TriggerActivity : public Activity {
 public:
  float duration = -1;  // seconds from its start to its end; 0 or less ends it at once
  std::vector<engine::Ref<FinishListener>> OnStartCallbackList, OnFinishCallbackList;

  void Initialize() override {}
  void DoStart() override;
  void DoToggleEnable(bool) override {}

 private:
  void onFinish();
};
ENGINE_DESCRIBE(TriggerActivity, (Activity), (duration, OnStartCallbackList, OnFinishCallbackList))

/// Plays one chain, and ends when the chain has finished.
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
