#include "lesson/runner/activity/TriggerActivity.h"

#include "lesson/chains/TapInteract.h"

namespace ZM::LK::Core {
namespace {

void SetOff(const std::vector<engine::Ref<FinishListener>>& listeners) {
  for (const auto& listener : listeners) {
    listener->DoInitialize();
    if (auto* tap = dynamic_cast<TapInteract*>(listener.Get())) tap->ToggleEnable(true);
    listener->StartInteract({});
  }
}

}  // namespace

void TriggerActivity::DoStart() {
  SetOff(OnStartCallbackList);
  if (duration <= 0) return onFinish();
  CallAfter(duration, Bind(this, &TriggerActivity::onFinish));
}

void TriggerActivity::onFinish() {
  SetOff(OnFinishCallbackList);
  DoFinish();
}

void TriggerBehaviorActivity::DoStart() {
  if (skipActivity) return DoFinish();
  Trigger->StartInteract(Bind(this, &Activity::DoFinish));
}

}  // namespace ZM::LK::Core
