#include "lesson/runner/activity/ActivityManager.h"

#include "analytics/LKAnalytics.h"
#include "common/log/LKLogger.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKProgressDataManager.h"
#include "lesson/runner/activity/ActivityLoader.h"
#include "lesson/runner/activity/UtilsHolderActivity.h"

namespace LKAnalytics = Inkleaf::LKAnalytics;
using Inkleaf::LKLogger;

namespace ZM::LK::Core {

void ActivityManager::FindActivities() {
  ActivityList.clear();
  nestedManagers.clear();
  Collect(Object());
  LKLogger::Log(fmt::format("ActivityManager: {} find {} activities.", Object().Name(), ActivityList.size()));
}

void ActivityManager::Collect(const engine::SceneObject& parent) {
  for (std::size_t i = 0; i < parent.Children().size(); ++i) {  // loading may add children
    const engine::SceneObject& child = parent.Child(i);
    if (auto* nested = child.Get<ActivityManager>()) {
      nested->FindActivities();
      nestedManagers.emplace_back(nested);
      continue;
    }
    if (auto* loader = child.Get<ActivityLoader>()) loader->LoadActivity();
    if (auto* activity = child.Get<Activity>()) ActivityList.emplace_back(activity);
    Collect(child);
  }
}

void ActivityManager::SetUtils(LessonUtilsHolder* holder) {
  for (const auto& activity : ActivityList) {
    if (auto* onStage = dynamic_cast<UtilsHolderActivity*>(activity.Get())) onStage->SetUtils(holder);
  }
  for (const auto& nested : nestedManagers) nested->SetUtils(holder);
}

void ActivityManager::InitializeActivities() {
  for (const auto& activity : ActivityList) {
    activity->InitializeActivity();
    activity->ToggleEnable(false);
  }
  for (const auto& nested : nestedManagers) nested->InitializeActivities();
}

void ActivityManager::BeginActivity(engine::Callback<> finished, engine::Callback<> canceled) {
  canceledCallback = canceled == engine::Callback<>() ? finished : std::move(canceled);
  finishedCallback = std::move(finished);
  MoveTo(ActivityList.empty() ? nullptr : ActivityList.front().Get());
}

void ActivityManager::ToggleEnable(bool enable) {
  for (const auto& activity : ActivityList) activity->ToggleEnable(enable);
}

void ActivityManager::ToggleActivities(const Activity& enabledActivity) {
  for (const auto& activity : ActivityList) activity->ToggleEnable(activity.Get() == &enabledActivity);
}

Activity* ActivityManager::FindNextActivity(const Activity& activity) const {
  for (std::size_t next = ActivityList.size(); next-- > 1;) {
    if (ActivityList[next - 1].Get() == &activity) return ActivityList[next].Get();
  }
  return nullptr;
}

void ActivityManager::MoveTo(Activity* activity) {
  currentActivity = activity;
  if (!activity) {
    LKLogger::Log("Activities finished, waiting for all data uploads to be processed.");
    ::LK::Core::LKProgressDataManager::FinishUploads("ActivityManager", Bind(this, &ActivityManager::OnUploadsEnded));
    return;
  }
  // Logged before the start, because an activity may finish while it starts.
  LKAnalytics::SetActivityId(::LK::Core::LKDataManager::Instance().CurrentQuestionIndex());
  LKAnalytics::LogActivityStart(activity->Class().name);
  try {
    activity->ToggleEnable(true);
    activity->StartActivity(Bind(this, &ActivityManager::OnActivityFinish));
  } catch (...) {
    engine::ReportError(activity);
    if (currentActivity.Get() == activity) OnActivityFinish(*activity);
  }
}

void ActivityManager::OnActivityFinish(Activity& activity) {
  if (currentActivity) LKAnalytics::LogActivityEnd(currentActivity->Class().name);
  if (&activity != currentActivity.Get()) return;
  activity.ToggleEnable(false);
  MoveTo(FindNextActivity(activity));
}

void ActivityManager::OnUploadsEnded(bool allSent) {
  if (allSent) return finishedCallback();
  LKLogger::Log("User chose to go on without the failed data uploads, finishing current activity.");
  canceledCallback();
}

void ActivityManagerBehaviour::DoMyInteractLogic() {
  activityManager->BeginActivity(Bind(this, &FinishListener::DoMyInteractFinish));
}

}  // namespace ZM::LK::Core
