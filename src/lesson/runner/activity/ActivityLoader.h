#pragma once

#include "engine/assets/Template.h"
#include "lesson/runner/activity/Activity.h"

namespace ZM::LK::Core {

/// Names a template that holds an activity.
class ActivityHolder : public engine::DataAsset {
 public:
  engine::Asset<engine::Template> activityTemplate;

  /// The first activity of a new copy; none without a template or an activity in it.
  Activity* LoadActivity() const;
};
ENGINE_DESCRIBE(ActivityHolder, (engine::DataAsset), (activityTemplate))

/// Stands in a lesson for an activity of another template.
class ActivityLoader : public engine::Component {
 public:
  engine::Asset<ActivityHolder> holder;

  virtual void LoadActivity();

 protected:
  engine::Ref<Activity> activity;
};
ENGINE_DESCRIBE(ActivityLoader, (engine::Component), (holder))

}  // namespace ZM::LK::Core
