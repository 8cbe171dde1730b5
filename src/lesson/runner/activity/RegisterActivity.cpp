#include "engine/fields/RegisterClass.h"
#include "lesson/runner/activity/ActivityLoader.h"
#include "lesson/runner/activity/ActivityManager.h"
#include "lesson/runner/activity/TriggerActivity.h"

void RegisterActivity() {
  using namespace ZM::LK::Core;
  engine::RegisterClasses<ActivityManager, ActivityManagerBehaviour, ActivityHolder, ActivityLoader, TriggerActivity,
                          TriggerBehaviorActivity>();
}
