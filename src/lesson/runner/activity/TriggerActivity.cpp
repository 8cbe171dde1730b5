#include "lesson/runner/activity/TriggerActivity.h"

#include "lesson/chains/FinishListeners.h"

namespace ZM::LK::Core {

void TriggerActivity::DoStart() {
  Inkleaf::CommonUtils::SetOff(OnStartCallbackList);
  if (duration <= 0) return onFinish();
  CallAfter(duration, Bind(this, &TriggerActivity::onFinish));
}

void TriggerActivity::onFinish() {
  Inkleaf::CommonUtils::SetOff(OnFinishCallbackList);
  DoFinish();
}

void TriggerBehaviorActivity::DoStart() {
  if (skipActivity) return DoFinish();
  Trigger->StartInteract(Bind(this, &Activity::DoFinish));
}

}  // namespace ZM::LK::Core
