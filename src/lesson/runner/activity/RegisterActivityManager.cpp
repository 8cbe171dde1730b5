#include "engine/fields/RegisterClass.h"
#include "lesson/runner/activity/ActivityLoader.h"
#include "lesson/runner/activity/ActivityManager.h"
#include "lesson/runner/activity/TriggerActivity.h"

namespace ZM::LK::Core {

void RegisterActivityManager() {
  engine::RegisterClasses<ActivityManager, ActivityManagerBehaviour, ActivityHolder, ActivityLoader, TriggerActivity,
                          TriggerBehaviorActivity>();
}

}  // namespace ZM::LK::Core
