#include "app/testers/QACourseRunner.h"

#include "app/navigation/LKNavigationController.h"
#include "app/tasks/TaskOverlays.h"
#include "app/tasks/TaskRoad.h"
#include "app/tasks/TasksPage.h"
#include "app/testers/RemoteAssetDownload.h"
#include "common/log/LKLogger.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKGameUnlocker.h"
#include "engine/native/NativeDialogs.h"
#include "lesson/runner/practice/SkipStack.h"
#include "lesson/stage/LessonUtils.h"
#include "ui-services/general/LKGeneralPopup.h"
#include "ui-services/popups/ZMGenericPopupManager.h"
#include "ui-services/webview/ZMBaseWebView.h"

namespace Inkleaf {

using engine::Routine;
using engine::Time;
using ZM::Base::WebView::ZMBaseWebView;
using namespace ::LK::Core;

namespace {

/// Waits for real seconds, even if the game's speed is changed.
auto Step(int count = 1) { return engine::Seconds(count * Time::Scale()); }

/// A time-out in seconds of game time, so at fivefold speed it ends five times earlier.
struct Budget {
  double left;
  bool IsUsedUp() { return (left -= Time::Scale()) <= 0; }
};

template <class T>
T* CurrentOverlay() {
  return dynamic_cast<T*>(LKNavigationController::Instance()->CurrentOverlay());
}

bool IsWebViewOpen() { return ZMBaseWebView::CurrentWebViewID() >= 0; }

void PressFinishButton() {
  const auto* stage = ZM::LK::Core::LessonUtils::Instance();
  auto* button = stage ? stage->FinishButton() : nullptr;
  if (!button || !button->Object().IsActiveInScene() || button->GetTransform().LocalScale().x <= 1) return;
  LKLogger::Log("AutoRunner: click finish button");
  button->OnTap({.FingerID = -1});
}

}  // namespace

void QACourseRunner::OnCreated() {
  lessonLoadButton->onClick.Add(this, &QACourseRunner::LoadLesson);
  lessonTestButton->onClick.Add(this, [this] { ToggleRun(false); });
  testAllButton->onClick.Add(this, [this] { ToggleRun(true); });
  downloadAssetButton->onClick.Add(this, RemoteAssetDownload::OpenRemoteWindows);
  showLogButton->onClick.Add(this, [this] { logListWindow->Show(); });
  ShowRunning(false);
}

void QACourseRunner::LoadLesson() {
  if (CourseInfo* course = LKGameUnlocker::GetCourseInfoById(lessonIdField->Text()))
    TaskRoad::OnCourseInfoClick(*course);
}

void QACourseRunner::ShowRunning(bool running) {
  const auto label = [](const engine::Ref<engine::Button>& button, const char* text) {
    button->Object().NeedBelow<engine::Text>().SetText(text);
  };
  label(lessonTestButton, running ? "Stop" : "Test Lesson");
  label(testAllButton, running ? "Stop" : "Test All");
}

void QACourseRunner::ToggleRun(bool all) {
  if (currentRunningTest) {
    StopRoutines();
    ShowRunning(false);
    report.AddLog("AutoRunner: User click stop test button, task cancel.");
    return report.StopTestReport();
  }
  if (!all && lessonIdField->Text().empty()) return;
  ShowRunning(true);
  currentRunningTest = Start(Run(all));
}

Routine QACourseRunner::Run(bool all) {
  const std::string id = lessonIdField->Text();
  if (!all) {
    co_await RunCourse(id);
  } else {
    const auto courses = LKDataManager::Instance().AllCourseInfo();
    LKLogger::Log("AutoRunner: Starting auto runner!");
    LKLogger::Log(fmt::format("AutoRunner: Found a total of {} courses.", courses.size()));
    auto first = std::ranges::find(courses, id, &CourseInfo::id);
    LKLogger::Log(first == courses.end() ? "AutoRunner: Run all task!" : "AutoRunner: Run all from course:" + id);
    if (first == courses.end()) first = courses.begin();
    for (const std::vector<CourseInfo*> left(first, courses.end()); CourseInfo * course : left) {
      co_await RunCourse(course->id);
    }
  }
  ShowRunning(false);
}

Routine QACourseRunner::RunCourse(std::string id) {
  LKLogger::Log("AutoRunner: RunCourse: " + id);
  report.StartTestReport(id);
  CourseInfo* course = LKGameUnlocker::GetCourseInfoById(id);
  if (!course) {
    LKLogger::LogError("AutoRunner: Failed to get info for course: " + id + ", skipping run.");
    report.StopTestReport();
    co_return;
  }
  TaskRoad::OnCourseInfoClick(*course);
  co_await WaitForPopups();
  report.SetState("Assetbundle download");
  co_await WaitForDownload();
  report.ReportBundleLoadResult(true);
  report.AddLog("AutoRunner: Starting run for course: " + id);
  report.SetState("Loading first task");
  co_await WaitForPopups();

  // TaskRoad opens the next task by itself. If a task can't be played, the tasks page is shown again, and the run
  // continues with the task after that.
  for (CourseTaskInfo* task = course->courseTaskList.empty() ? nullptr : &course->courseTaskList.front();
       task && !task->IsReport();) {
    const auto items = engine::World::Get().FindAll<TaskItem>();
    const auto item = std::ranges::find(items, task, &TaskItem::Task);
    if (item == items.end()) {
      report.AddLog("AutoRunner: There is no way to task " + task->id);
      break;
    }
    report.AddLog(task->IsFirstTask() ? "AutoRunner: First task found, triggering task."
                                      : "AutoRunner: Going on with task " + task->id);
    co_await OpenTask(*item);
    co_await SkipThroughTasks();
    const CourseTaskInfo* reached = LKDataManager::Instance().currentCourseTaskInfo.Get();
    const bool movedOn = reached && reached->parentCourseInfo == course && reached->index > task->index;
    task = movedOn ? reached->NextTask() : task->NextTask();
    if (task && !task->IsReport()) co_await Step(2);  // until the tasks page is open
  }

  report.AddLog("AutoRunner: No more tasks found, closing task page overlay.");
  report.StopTestReport();
  co_await CloseTaskPage();
}

/// The first time, a request for the microphone appears instead of the task. A tester has to answer it, and then the
/// task is tapped again.
Routine QACourseRunner::OpenTask(engine::Ref<TaskItem> item) {
  using ZM::Base::GenericPopup::ZMGenericPopupManager;
  for (Budget budget{50}; CurrentOverlay<TasksMainPageOverlay>(); co_await Step()) {
    if (budget.IsUsedUp()) {
      LKLogger::LogError("AutoRunner: wait for the task to open for too long, skip");
      co_return;
    }
    const bool isAsked = LKGeneralPopup::IsPopupShowing() || ZMGenericPopupManager::IsShowing() ||
                         engine::NativeDialogs::Instance().IsAsking();
    if (!item || isAsked) continue;
    item->OnClick();
  }
}

Routine QACourseRunner::SkipThroughTasks() {
  constexpr int kStepSeconds = 5, kMostRepeats = 12;
  std::string taskId, last;
  int repeats = 0;
  while (LKNavigationController::Instance()->HasLoadedOverlay() && !CurrentOverlay<TasksMainPageOverlay>() &&
         !CurrentOverlay<ReportMainPageOverlay>()) {
    const auto& overlay = *LKNavigationController::Instance()->CurrentOverlay();
    LKLogger::Log("AutoRunner: overlay != null " + std::string(overlay.Class().ShortName()));
    if (IsWebViewOpen()) {
      LKLogger::Log("AutoRunner: KillWebview=true");
      break;
    }
    PressFinishButton();
    const std::string module = SkipStack::Instance().currentLessonModuleName;
    const std::string name = SkipStack::Instance().Skip(SkippableType::Sub);
    if (!name.empty()) {
      LKLogger::Log("AutoRunner: skippable.skip:" + name);
      report.SetState(name);
      report.AddLog("AutoRunner: Forwarding activity " + name + (module.empty() ? "" : ", " + module));
    }
    const std::string now = name + module;
    repeats = now == last ? repeats + 1 : 0;
    last = now;
    if (repeats == kMostRepeats) {
      LKLogger::LogError("AutoRunner: The task doesn't go on: " + now);
      TaskRoad::CourseTaskCancel();
      break;
    }
    for (int second = 0; second < kStepSeconds; ++second) {
      co_await Step();
      const CourseTaskInfo* task = LKDataManager::Instance().currentCourseTaskInfo.Get();
      if (task && std::exchange(taskId, task->id) != task->id) report.SetState("Task " + task->id);
    }
  }
  LKLogger::Log("AutoRunner: overlay == null");
  co_await WaitForWebViewToClose();
  if (CurrentOverlay<ReportMainPageOverlay>()) TaskRoad::CourseTaskCancel();
}

Routine QACourseRunner::WaitForPopups() {
  for (Budget budget{50}; LKGeneralPopup::IsPopupShowing(); co_await Step()) {
    if (!budget.IsUsedUp()) continue;
    LKLogger::LogError("AutoRunner: wait for popup close for too long, skip");
    co_return;
  }
}

Routine QACourseRunner::WaitForDownload() {
  const auto page = [] {
    const auto* tasks = CurrentOverlay<TasksMainPageOverlay>();
    return tasks ? tasks->tasksPage->downloadPage.Get() : nullptr;
  };
  for (int tries = 0; !page() && tries < 5; ++tries) co_await engine::Seconds(0.5 * Time::Scale());
  if (!page()) {
    report.AddLog("AutoRunner: Failed to find download task...");
  } else if (!page()->Object().IsActiveInScene()) {
    report.AddLog("AutoRunner: Course requires no bundle or bundle is already downloaded.");
  } else {
    report.AddLog("AutoRunner: Course requires bundle, waiting for download...");
    page()->OnDownloadButtonPressed();
    while (page() && page()->Object().IsActiveInScene()) co_await engine::Seconds(0.5 * Time::Scale());
  }
}

Routine QACourseRunner::WaitForWebViewToClose() {
  for (Budget budget{20}; IsWebViewOpen(); co_await Step()) {
    report.AddLog("AutoRunner: Found webview, auto killing it to continue run.");
    LKLogger::Log("AutoRunner: try close webview...");
    ZMBaseWebView::CloseWebView();
    if (!budget.IsUsedUp()) continue;
    LKLogger::LogError("AutoRunner: WaitWebviewClose for too long, skip");
    co_return;
  }
  LKLogger::Log("AutoRunner: webview close successfully!");
}

Routine QACourseRunner::CloseTaskPage() {
  for (Budget budget{20}; !CurrentOverlay<TasksMainPageOverlay>(); co_await Step()) {
    LKLogger::Log("AutoRunner: wait for taskPage show up");
    if (!budget.IsUsedUp()) continue;
    LKLogger::LogError("wait taskPageClose for too long! skip");
    co_return;
  }
  LKLogger::Log("AutoRunner: click backBtn on taskPage");
  CurrentOverlay<TasksMainPageOverlay>()->OnBackButtonPressed();
  co_await Step();
}

}  // namespace Inkleaf
