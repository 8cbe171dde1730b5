#pragma once

#include "lesson/chains/FinishListener.h"
#include "lesson/runner/activity/Activity.h"

#include <vector>

namespace ZM::LK::Core {

class LessonUtilsHolder;

/// Runs the activities below it one after the other, and then waits until their results have been sent.
/// In this order: FindActivities, SetUtils, InitializeActivities, BeginActivity.
class ActivityManager : public engine::Component {
 public:
  std::vector<engine::Ref<Activity>> ActivityList;

  /// Depth first, hidden ones too. A manager further down keeps its activities to itself, and gets the calls up to
  /// InitializeActivities from this one.
  virtual void FindActivities();
  /// Hands the stage to all listed activities that need it.
  void SetUtils(LessonUtilsHolder* holder);
  void InitializeActivities();
  /// Cancelled: results couldn't be sent, and the user gave them up. Without that callback the run counts as finished.
  void BeginActivity(engine::Callback<> finished, engine::Callback<> canceled = {});

  void ToggleEnable(bool enable);
  void ToggleActivities(const Activity& enabledActivity);
  Activity* CurrentActivity() const { return currentActivity.Get(); }
  /// None after the last.
  virtual Activity* FindNextActivity(const Activity& activity) const;

 private:
  void Collect(const engine::SceneObject& parent);
  /// Starts it; none ends the run.
  void MoveTo(Activity* activity);
  void OnActivityFinish(Activity& activity);
  void OnUploadsEnded(bool allSent);

  std::vector<engine::Ref<ActivityManager>> nestedManagers;
  engine::Ref<Activity> currentActivity;
  engine::Callback<> finishedCallback, canceledCallback;
};
ENGINE_DESCRIBE(ActivityManager, (engine::Component), ())

/// A whole run of activities as a step of a chain.
class ActivityManagerBehaviour : public InteractBehaviourTrigger {
 public:
  engine::Ref<ActivityManager> activityManager;

  void DoMyInteractLogic() override;
};
ENGINE_DESCRIBE(ActivityManagerBehaviour, (InteractBehaviourTrigger), (activityManager))

}  // namespace ZM::LK::Core
