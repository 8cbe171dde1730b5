#pragma once

#include "lesson/chains/FinishListener.h"
#include "lesson/runner/activity/Activity.h"

#include <vector>

namespace ZM::LK::Core {

class LessonUtilsHolder;

/// Runs the activities below it one after another, and then waits until their results have been sent. Call its
/// methods in this order: FindActivities, SetUtils, InitializeActivities, BeginActivity.
class ActivityManager : public engine::Component {
 public:
  std::vector<engine::Ref<Activity>> ActivityList;

  /// Depth first, including hidden ones. The activities of a nested manager belong to that one; it gets the calls up
  /// to InitializeActivities from this manager.
  virtual void FindActivities();
  /// Passes the stage to all activities in the list that need it.
  void SetUtils(LessonUtilsHolder* holder);
  void InitializeActivities();
  /// Called if results couldn't be sent and the user gave them up. Without this callback the run counts as finished.
  void BeginActivity(engine::Callback<> finished, engine::Callback<> canceled = {});

  void ToggleEnable(bool enable);
  void ToggleActivities(const Activity& enabledActivity);
  Activity* CurrentActivity() const { return currentActivity.Get(); }
  /// Null after the last one.
  virtual Activity* FindNextActivity(const Activity& activity) const;

 private:
  void Collect(const engine::SceneObject& parent);
  /// Starts it; null ends the run.
  void MoveTo(Activity* activity);
  void OnActivityFinish(Activity& activity);
  void OnUploadsEnded(bool allSent);

  std::vector<engine::Ref<ActivityManager>> nestedManagers;
  engine::Ref<Activity> currentActivity;
  engine::Callback<> finishedCallback, canceledCallback;
};
ENGINE_DESCRIBE(ActivityManager, (engine::Component), ())

/// Runs a list of activities as one step of a chain.
class ActivityManagerBehaviour : public InteractBehaviourTrigger {
 public:
  engine::Ref<ActivityManager> activityManager;

  void DoMyInteractLogic() override;
};
ENGINE_DESCRIBE(ActivityManagerBehaviour, (InteractBehaviourTrigger), (activityManager))

}  // namespace ZM::LK::Core
