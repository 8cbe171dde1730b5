#include "app/tasks/TasksPage.h"

#include "account/family/ZMAccountManager.h"
#include "analytics/LKAnalytics.h"
#include "common/log/LKLogger.h"
#include "common/text/CommonTexts.h"
#include "content/catalogue/LKDataManager.h"
#include "content/lessons/RemoteContentLoader.h"
#include "content/progress/LKGameUnlocker.h"
#include "content/progress/LKProgressDataManager.h"
#include "engine/files/Files.h"
#include "engine/film/VideoPlayer.h"
#include "engine/scene/World.h"
#include "engine/ui/Rectangle.h"
#include "lesson/language/CourseNames.h"
#include "ui-services/popups/ZMGenericPopupManager.h"

#include <fmt/format.h>

#include <map>

namespace Inkleaf {

using namespace ::LK::Core;
using CommonUtils::DayNames;

namespace {

/// The latest downloaded progress of each course, for the current child.
struct ProgressCache {
  std::map<std::string, std::shared_ptr<LKCourseProgressData>> byCourse;
};

auto& Cache() { return engine::World::Get().Part<ProgressCache>().byCourse; }

/// Returns a progress record without results. New stars are added to it until the real record arrives.
std::shared_ptr<LKCourseProgressData> EmptyRecord(const std::string& courseId) {
  auto record = std::make_shared<LKCourseProgressData>();
  record->courseId = courseId;
  return record;
}

}  // namespace

void TasksPage::Initialize() {
  LKLogger::Log("Initialize tasks page");
  LKAnalytics::LogLessonStart();
  LKAnalytics::LogLessonTaskEnter(LKAnalytics::From::LessonTap);
  currentCourseInfo = LKDataManager::Instance().currentCourseInfo;
  UpdateLocalVisual();
  ShowProgress(Cache()[currentCourseInfo->id]);
  progressRequest.Begin();
  ZM::Account::ZMAccountManager::Instance().OnActiveKidChanged.Add(this, [this](std::int64_t) {
    LKGeneralPopup::ClosePopup(LKPopupType::LKRequestRetryPopup);
    ShowProgress(nullptr);
    progressRequest.Begin();
  });

  ProgressEvents::Get().onLateResultsArrived.Add(this, &TasksPage::DownloadData);

  PrepareCourseRemoteContent();
  const auto isFilm = [](const CourseTaskInfo& task) { return task.asVideo() != nullptr; };
  if (std::ranges::any_of(currentCourseInfo->courseTaskList, isFilm)) engine::VideoPlayer::WarmUp();
  const CourseInfo* nextDay = LKDataManager::Instance().FindNextDayCourseInfo();
  if (IsFirstDay() && nextDay) RemoteContentLoader::PrepareCourseRemoteContent(*nextDay, {});
  RemoteContentLoader::UpdateCatalogs(this).Forget();
}

void TasksPage::Close() {
  ProgressNotice::Close();
  downloadPage->MoveToBackground();
}

void TasksPage::ForgetProgress() {
  Cache().clear();
  auto& current = LKDataManager::Instance().currentCourseProgressData;
  if (current) current = EmptyRecord(current->courseId);  // a day may be open, which needs a record
  LKDataManager::Instance().ClearCourseExerciseStarCache();
}

bool TasksPage::IsFirstDay() const {
  return currentCourseInfo->index == 0 && currentCourseInfo->parentWeekInfo->index == 0;
}

void TasksPage::UpdateLocalVisual() {
  if (currentCourseInfo->index < std::ssize(DayNames)) courseIndex->SetText(DayNames[currentCourseInfo->index]);
  courseName->SetText(currentCourseInfo->courseName);
  for (CourseTaskInfo& task : currentCourseInfo->courseTaskList) {
    if (task.IsReport()) continue;
    auto& item = taskItemTemplate->Make(&rectScrollView->content->Object()).Need<TaskItem>();
    item.SetupUI(task, Bind(this, &TasksPage::OnTaskItemClick));
    item.DropIn(0.1 * task.index);
    taskItems.emplace_back(&item);
  }
}

void TasksPage::OnTaskItemClick(CourseTaskInfo& task) {
  ProgressNotice::Close();  // without a connection it would stand for good
  if (!LKGeneralPopup::IsPopupShowing()) OnLearningTaskItemPressed(task);
}

// The child's progress.

void TasksPage::DownloadData() {
  LKProgressDataManager::DownloadCourseData(*currentCourseInfo, Bind(this, &TasksPage::UpdateVisualWithServerData));
}

void TasksPage::UpdateVisualWithServerData(bool success, const std::shared_ptr<LKCourseProgressData>& progress) {
  progressRequest.Ended(success);
  if (!success) return;
  LKDataManager::Instance().ClearCourseExerciseStarCache(currentCourseInfo->id);
  ShowProgress(Cache()[currentCourseInfo->id] = progress);
}

void TasksPage::ShowProgress(std::shared_ptr<LKCourseProgressData> progress) {
  reportButton->SetActive(progress != nullptr);
  auto& current = LKDataManager::Instance().currentCourseProgressData;
  if (progress) {
    current = std::move(progress);
  } else if (!current || current->courseId != currentCourseInfo->id) {
    current = EmptyRecord(currentCourseInfo->id);
  }
  LKProgressDataManager::AddWaitingResults(*current);
  const int most = currentCourseInfo->TotalStarNum();
  int& stars = current->numOfStars;
  stars = std::min(stars, most);  // the day may have lost questions since the child has played it
  starProgressSlider->SetValue(most > 0 ? static_cast<float>(stars) / static_cast<float>(most) : 0);
  starProgressText->SetText(fmt::format("{}/{}", stars, most));

  const auto& tasks = currentCourseInfo->courseTaskList;
  const auto next = std::ranges::find_if_not(tasks, LKGameUnlocker::IsCourseTaskFinished) - tasks.begin();
  for (int i = 0; i < std::ssize(taskItems); ++i) taskItems[i]->ShowProgress(i == next, IsFirstDay());
  if (!taskItems.empty()) ScrollTo(*taskItems[std::min(next, std::ssize(taskItems) - 1)]);
}

void TasksPage::ScrollTo(const TaskItem& item) {
  const engine::Box row = rectScrollView->content->WorldBox(), lantern = engine::Rectangle::Of(item).WorldBox(),
                    view = engine::Rectangle::Of(*rectScrollView).WorldBox();
  const float width = view.max.x - view.min.x, hidden = row.max.x - row.min.x - width;
  if (hidden <= 0) return;
  const float left = (lantern.min.x + lantern.max.x - width) / 2 - row.min.x;
  rectScrollView->SetPosition({std::clamp(left / hidden, 0.f, 1.f), rectScrollView->Position().y});
}

// The day's content.

void TasksPage::PrepareCourseRemoteContent() {
  engine::Files::TakeWriteError();  // clears earlier errors, so that only an error of this download is reported
  RemoteContentLoader::PrepareCourseRemoteContent(*currentCourseInfo, Bind(this, &TasksPage::ShowDownloadFinish));
}

void TasksPage::ShowDownloadFinish(bool success) {
  LKLogger::Log(success ? "OnLessonContentPrepared True" : "OnLessonContentPrepared False");
  if (!success) {
    Start(TellOfFailure());
  } else if (downloadPage->Object().IsActive()) {
    CallAfter(1, Bind(this, [this] {
                downloadPage->Hide();
                for (int i = 0; i < std::ssize(taskItems); ++i) taskItems[i]->DropIn(0.1 * i);
              }));
  }
}

engine::Routine TasksPage::TellOfFailure() {
  using namespace ZM::Base::GenericPopup;
  const std::string text = CommonUtils::FailureText("下载失败。");
  co_await RemoteContentLoader::UpdateCatalogs(this);
  // the application must be restarted, which a popup has already said
  if (RemoteContentLoader::UpdateCatalog()) co_return;
  ZMGenericPopupManager::ShowPopup({text, "重试", "取消", HeaderIcons::Fenno_Annoyed, "", true, true},
                                   Bind(this, &TasksPage::OnErrorPopupClosed));
}

void TasksPage::OnErrorPopupClosed(bool retry) {
  // After "cancel", wait until the user requests the download again. An immediate retry would show the popup endlessly
  // while the device is offline.
  downloadPage->ConfirmRequests(retry);
  if (!retry) return downloadPage->DisplayDownloadRequest(Bind(this, &TasksPage::OnErrorPopupClosed));
  PrepareCourseRemoteContent();
}

}  // namespace Inkleaf
