#include "lesson/runner/activity/Activity.h"

namespace ZM::LK::Core {

void Activity::StartActivity(FinishCallback finishCallback) {
  FinishDelegate = std::move(finishCallback);
  allowInteract = true;
  DoStart();
  OnActivityStart();
}

void Activity::ToggleEnable(bool enable) {
  allowInteract = enable;
  DoToggleEnable(enable);
}

}  // namespace ZM::LK::Core
