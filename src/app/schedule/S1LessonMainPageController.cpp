#include "app/schedule/S1LessonMainPageController.h"

#include "account/family/ZMAccountManager.h"
#include "app/navigation/LKNavigationController.h"
#include "app/schedule/OfficialAccountPrompt.h"
#include "app/schedule/S1LessonMainPageView.h"
#include "app/tasks/ProgressNotice.h"
#include "app/tasks/TaskRoad.h"
#include "app/tasks/TasksPage.h"
#include "common/log/LKLogger.h"
#include "common/timing/Later.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKGameUnlocker.h"
#include "content/progress/LKProgressDataManager.h"
#include "engine/scene/World.h"
#include "lesson/loading/PageOverlay.h"
#include "parents/centre/ZMMyCenter.h"

#include <fmt/format.h>

namespace Inkleaf {

using namespace ::LK::Core;
using ZM::Account::ZMAccountManager;
using ZM::Base::ZMBaseInvokeHelper::Invoke;

namespace {

constexpr auto kAccessPoint = "S1LessonMainPageController";

struct Running {
  engine::Ref<S1LessonMainPageController> page;
};

engine::Ref<S1LessonMainPageController>& Page() { return engine::World::Get().Part<Running>().page; }

void ShowUserLogin() {
  const auto navigation = LKNavigationController::Instance();
  if (CommonUtils::IsAnyPageOverlay()) {  // wait until the parents' centre is closed
    Invoke(Bind(navigation.Get(), ShowUserLogin), 3);
    return;
  }
  if (!navigation->hasShowedLoginPage && TaskRoad::MustSignIn()) navigation->OpenAccountModule("Lessons Page");
}

/// Returns the day to highlight. After the trial day the backend still returns that day, so this moves on to the
/// second.
CourseInfo* DayThatCalls(CourseInfo* location) {
  if (!location || location->index != 0 || !LKGameUnlocker::IsCourseFinished(*location)) return location;
  WeekInfo& week = *location->parentWeekInfo;
  const std::string& semester = week.parentSemesterInfo->id;
  const bool isTrial = week.indexInSemester() == 0 && (semester == "S01" || semester == "L03");
  return isTrial && week.courseList.size() > 1 ? &week.courseList[1] : location;
}

}  // namespace

S1LessonMainPageView& S1LessonMainPageController::View() const {
  return static_cast<S1LessonMainPageView&>(MainPageView());
}

void S1LessonMainPageController::Setup() {
  using Self = S1LessonMainPageController;
  Page() = this;
  isOfFamily = ZMAccountManager::Instance().IsUserLoggedIn();
  View().InitView();

  OnTaskPageClosed().Add(UpdateUserProgress);
  ProgressEvents::Get().onServerDataArrived.Add(this, [] { OnServerDataArrived("All Data Arrive"); });
  ProgressEvents::Get().onLocalDataUploaded.Add(TasksPage::ForgetProgress);
  ProgressEvents::Get().onLocalDataUploaded.Add(UpdateUserProgress);
  ProgressEvents::Get().onLateResultsArrived.Add(this, &Self::DownloadProgress);
  ZMAccountManager::Instance().OnKidProfileDataChanged.Add(UpdateUserProgress);
  FollowChild(*this);
  ZMMyCenter::OnFullScreenOverlayToggled().Add(this, [this](bool isOn) {
    if (isOn && !std::exchange(hasEnterMyCenter, true)) ShowWechatPopup("MyCenterBtn");
  });
}

void S1LessonMainPageController::HandleOnStart() {
  isShown = true;
  if (!LKNavigationController::Instance()->hasShowedLoginPage) Invoke(Bind(this, ShowUserLogin), 3);
}

void S1LessonMainPageController::HandleOnStop() {
  isShown = false;
  ProgressNotice::Close();
}

// The child's progress. Notices about its download are only shown while the page is visible.

bool S1LessonMainPageController::IsSeen() const { return isShown && !CommonUtils::IsAnyPageOverlay(); }

void S1LessonMainPageController::UpdateUserProgress() {
  if (!Page()) return;
  if (Page()->IsSeen() && ZMAccountManager::Instance().IsUserLoggedIn()) {
    ProgressNotice::Show(LKPopupType::LKRequestRetryNotice, kAccessPoint);
  }
  Page()->DownloadProgress();
}

void S1LessonMainPageController::DownloadProgress() {
  retry.Stop();
  LKGameUnlocker::UpdateKidProgressData(Bind(this, &S1LessonMainPageController::OnKidProgressDataArrived));
}

void S1LessonMainPageController::OnKidProgressDataArrived(bool successed) {
  if (isShown) ProgressNotice::Close();
  if (successed) return;
  if (IsSeen()) ProgressNotice::Show(LKPopupType::LKRequestRetryAgainNotice, kAccessPoint);
  retry = Invoke(Bind(this, &S1LessonMainPageController::DownloadProgress), 1);
}

void S1LessonMainPageController::OnServerDataArrived(const std::string& eventType) {
  if (!Page()) return;
  LKLogger::Log("OnServerDataArrived: " + eventType);
  Page()->CheckServerLessonLocation();
}

void S1LessonMainPageController::PinLocation(const std::string& courseId, const std::string& eventType) {
  if (Page()) Page()->pinnedCourseId = courseId;
  OnServerDataArrived(eventType);
}

void S1LessonMainPageController::CheckServerLessonLocation() {
  CourseInfo* location = LKGameUnlocker::GetCourseInfoById(pinnedCourseId);
  if (!location) location = LKGameUnlocker::GetCourseInfoById(LKGameUnlocker::TargetCourseId());
  const bool changed = std::exchange(lastLessonLocation, location) != location;
  if (location && changed) {
    if (isShown) {  // otherwise a day is being played, and these belong to it
      LKDataManager::Instance().currentWeekInfo = location->parentWeekInfo;
      LKDataManager::Instance().currentSemesterInfo = location->parentWeekInfo->parentSemesterInfo;
    }
    View().RefreshLessonLocation(*location);
  } else {
    LKLogger::Log(fmt::format("CheckServerLessonLocation: Cancel, hasSeverData={} locationChange={}",
                              location != nullptr, changed));
  }
  View().RefreshViewOnDataChange(DayThatCalls(location));
  // The backend returns no current day for guests. Only the first time, because later the child may have scrolled
  // elsewhere.
  if (!std::exchange(hasBegun, true) && !location && !isOfFamily) View().ShowToday();
}

void S1LessonMainPageController::ForgetChild() {
  // A guest who signs in keeps the day that was set from WeChat or by a tester.
  if (std::exchange(isOfFamily, ZMAccountManager::Instance().IsUserLoggedIn())) pinnedCourseId.clear();
  FollowsChild::ForgetChild();
  View().RefreshViewOnDataChange(nullptr);
}

}  // namespace Inkleaf
