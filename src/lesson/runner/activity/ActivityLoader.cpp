#include "lesson/runner/activity/ActivityLoader.h"

namespace ZM::LK::Core {

Activity* ActivityHolder::LoadActivity() const {
  if (!activityTemplate || !activityTemplate->Prototype().GetBelow<Activity>(engine::Include::Inactive)) return nullptr;
  return activityTemplate->Make().GetBelow<Activity>(engine::Include::Inactive);
}

void ActivityLoader::Load() {
  activity = holder ? holder->LoadActivity() : nullptr;
  if (!activity) return;
  activity->Object().SetParent(&Object());
  activity->GetTransform().SetLocalPosition(glm::vec3(0));
  activity->GetTransform().SetLocalScale(glm::vec3(1));
}

}  // namespace ZM::LK::Core
