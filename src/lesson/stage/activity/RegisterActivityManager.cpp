#include "engine/fields/RegisterClass.h"
#include "lesson/stage/activity/ActivityLoader.h"
#include "lesson/stage/activity/ActivityManager.h"
#include "lesson/stage/activity/TriggerActivity.h"

namespace ZM::LK::Core {

void RegisterActivityManager() {
  engine::RegisterClasses<ActivityManager, ActivityManagerBehaviour, ActivityHolder, ActivityLoader, TriggerActivity,
                          TriggerBehaviorActivity>();
}

}  // namespace ZM::LK::Core
