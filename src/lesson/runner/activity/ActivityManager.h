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

  /// Collects the activities below this object, depth first, including hidden ones. A nested manager keeps the
  /// activities below it; it also gets this manager's calls of SetUtils and InitializeActivities.
  virtual void FindActivities();
  /// Passes the stage to all activities in the list that need it.
  void SetUtils(LessonUtilsHolder* holder);
  void InitializeActivities();
  /// `canceled` is called if results couldn't be sent and the user chose to go on without them. If it is left out,
  /// `finished` is called then too.
  void BeginActivity(engine::Callback<> finished, engine::Callback<> canceled = {});

  void ToggleEnable(bool enable);
  void ToggleActivities(const Activity& enabledActivity);
  Activity* CurrentActivity() const { return currentActivity.Get(); }
  /// Returns null after the last activity.
  virtual Activity* FindNextActivity(const Activity& activity) const;

 private:
  void Collect(const engine::SceneObject& parent);
  /// Starts this activity; null ends the run.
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
