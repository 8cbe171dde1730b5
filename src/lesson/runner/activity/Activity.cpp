#include "lesson/runner/activity/Activity.h"

#include "engine/scene/SceneObject.h"

namespace ZM::LK::Core {

void Activity::InitializeActivity() {
  try {
    Initialize();
  } catch (...) {
    engine::ReportError(this);
    isBroken = true;
    Object().SetActive(false);  // it may not have hidden itself yet
  }
}

void Activity::StartActivity(FinishCallback finishCallback) {
  FinishDelegate = std::move(finishCallback);
  if (isBroken) return PassOver();
  allowInteract = true;
  DoStart();
  OnActivityStart();
}

void Activity::ToggleEnable(bool enable) {
  allowInteract = enable;
  if (!isBroken) DoToggleEnable(enable);
}

}  // namespace ZM::LK::Core
