#pragma once

#include "engine/assets/Template.h"
#include "lesson/runner/activity/Activity.h"

namespace ZM::LK::Core {

/// Refers to a template that contains an activity.
class ActivityHolder : public engine::DataAsset {
 public:
  engine::Asset<engine::Template> activityTemplate;

  /// Creates an instance and returns its first activity; null if there is no template or no activity in it.
  Activity* LoadActivity() const;
};
ENGINE_DESCRIBE(ActivityHolder, (engine::DataAsset), (activityTemplate))

/// A placeholder in a lesson for an activity of another template.
class ActivityLoader : public engine::Component {
 public:
  engine::Asset<ActivityHolder> holder;

  /// Does nothing if its activity is there already.
  void LoadActivity() {
    if (!activity) Load();
  }

 protected:
  virtual void Load();

  engine::Ref<Activity> activity;
};
ENGINE_DESCRIBE(ActivityLoader, (engine::Component), (holder))

}  // namespace ZM::LK::Core
