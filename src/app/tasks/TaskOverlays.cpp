#include "app/tasks/TaskOverlays.h"

#include "app/report/ReportPage.h"
#include "app/tasks/FinishPage.h"
#include "app/tasks/TaskRoad.h"
#include "app/tasks/TasksPage.h"
#include "content/catalogue/LKDataManager.h"
#include "lesson/runner/intro/OpeningManager.h"
#include "lesson/runner/practice/PracticeManager.h"
#include "sound/GeneralUISoundPlayer.h"

namespace Inkleaf {

namespace {
constexpr auto kFinishSound = "环节切换过场";
}

void TasksMainPageOverlay::OnOpen() {
  tasksPage->OnLearningTaskItemPressed.Add(
      +[](::LK::Core::CourseTaskInfo& task) { TaskRoad::OpenPageForCourseTaskInfo(task, true); });
  tasksPage->Initialize();
}
void TasksMainPageOverlay::OnClose() { tasksPage->Close(); }
void TasksMainPageOverlay::OnBackButtonPressed() { TaskRoad::CloseTaskPage(); }

void OpeningMainPageOverlay::OnOpen() {
  openingManager->OnOpeningPageFinished.Add(TaskRoad::OnOpeningPageFinished);
  openingManager->Initialize();
}

void PracticeMainPageOverlay::OnOpen() {
  practiceManager->OnTaskFinished.Add(TaskRoad::CourseTaskFinished);
  practiceManager->OnTaskCanceled.Add(TaskRoad::CourseTaskCancel);
}
void PracticeMainPageOverlay::OnBackButtonPressed() { TaskRoad::CourseTaskCancel(); }

void FinishMainPageOverlay::OnOpen() {
  finishPage->OnGoToNextPressed.Add(TaskRoad::OnFinishPageGoToNextPressed);
  finishPage->OnRetryPressed.Add(TaskRoad::OnFinishPageRetryPressed);
  const auto& data = ::LK::Core::LKDataManager::Instance();
  finishPage->InitTasksStatus(*data.currentCourseTaskInfo, *data.FindNextCourseTaskInfo());
  GeneralUISoundPlayer::Instance().PlayUISound(kFinishSound, true);
}
void FinishMainPageOverlay::OnClose() {
  GeneralUISoundPlayer::Instance().StopUISound(kFinishSound);
  GeneralUISoundPlayer::Instance().StopUISound(FinishPage::kArrivalSound);
}

void ReportMainPageOverlay::OnOpen() { reportPage->Open(); }
void ReportMainPageOverlay::OnBackButtonPressed() { TaskRoad::CourseTaskCancel(); }

}  // namespace Inkleaf
