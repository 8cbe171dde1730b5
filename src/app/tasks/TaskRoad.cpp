#include "app/tasks/TaskRoad.h"

#include "account/family/ZMAccountDataManager.h"
#include "account/family/ZMAccountManager.h"
#include "analytics/LKAnalytics.h"
#include "app/navigation/LKNavigationController.h"
#include "app/notifications/LKNotificationManager.h"
#include "app/report/ReportWebPage.h"
#include "app/tasks/LKPermissionHelper.h"
#include "app/tasks/ProgressNotice.h"
#include "app/tasks/TaskOverlays.h"
#include "app/tasks/VideoMainPageOverlay.h"
#include "common/log/LKLogger.h"
#include "content/catalogue/LKDataManager.h"
#include "content/lessons/RemoteContentLoader.h"
#include "content/progress/LKProgressDataManager.h"
#include "content/settings/QualityHelper.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "input/ZMInput.h"
#include "lesson/runner/rewards/RewardSystem.h"
#include "sound/GeneralUISoundPlayer.h"
#include "speech/service/RuvoVoiceManager.h"
#include "ui-services/general/LKGeneralPopup.h"
#include "ui-services/popups/AccountPages.h"

namespace Inkleaf {

using namespace ::LK::Core;

namespace {

LKNavigationController& Navigation() { return *LKNavigationController::Instance(); }

void Click(const char* sound) { GeneralUISoundPlayer::Instance().PlayUISound(sound, true); }

/// Records a task without questions as finished. Called when it is opened.
void RecordAsDone(const CourseTaskInfo& task) {
  constexpr int kOnlyExercise = 99;
  const std::string exerciseId = task.ExerciseId(kOnlyExercise);
  LKAnalytics::ActionExerciseStart(exerciseId);
  LKProgressDataManager::UploadCourseExerciseData({.exerciseId = exerciseId,
                                                   .taskId = task.id,
                                                   .courseId = task.parentCourseInfo->id,
                                                   .index = kOnlyExercise,
                                                   .isLast = true});
}

/// Whether the backend has switched signing in off.
bool IsWithoutAccounts() {
  using ZM::Account::ZMAccountDataManager;
  const ZMAccountDataManager& account = ZMAccountDataManager::Instance();
  return account.DataStatus() == ZMAccountDataManager::DataStatusType::Received &&
         account.AccountFlowType() == ZM::Account::ZMAccountData::None;
}

}  // namespace

void TaskRoad::AskToSignIn() {
  LKNavigationController& pages = Navigation();
  pages.Start(AccountPages::Open(Bind(&pages, [&pages] { pages.OpenAccountModule("Lessons Page"); })));
}

bool TaskRoad::MustSignIn() {
  const auto& runtime = ZM::Base::ZMBase::Instance().RuntimeCoreData();
  return !runtime.gameInformationData.reviewMode && runtime.accountInformationData.enabled && !IsWithoutAccounts() &&
         !ZM::Account::ZMAccountManager::Instance().IsUserLoggedIn();
}

void TaskRoad::OnCourseInfoClick(CourseInfo& courseInfo) {
  // The animation of a tapped lantern takes a moment, and the parents' centre may have been opened meanwhile.
  if (!LKNavigationController::Instance() || !Navigation().IsOnStartPage()) return;
  LKAnalytics::LogLessonTapButton("LessonItem-" + courseInfo.courseName);
  ProgressNotice::Close();  // without a connection it would stand for good
  if (LKGeneralPopup::IsPopupShowing()) return;
  if (MustSignIn()) return AskToSignIn();
  EnterTaskPageForCourse(courseInfo);
}

void TaskRoad::EnterTaskPageForCourse(CourseInfo& courseInfo) {
  LKDataManager& data = LKDataManager::Instance();
  data.currentWeekInfo = courseInfo.parentWeekInfo;
  data.currentCourseInfo = &courseInfo;
  Navigation().OpenOverlay<TasksMainPageOverlay>();
  Navigation().ReadAhead({"MainPageOverlays/TasksMainPageOverlay", "MainPageOverlays/OpeningMainPageOverlay",
                          "Lesson/Animals/Zumoko", "Lesson/Animals/Fenno", "MainPageOverlays/PracticeMainPageOverlay",
                          "Inkleaf/Reward/Reward", "MainPageOverlays/VideoMainPageOverlay",
                          "MainPageOverlays/FinishMainPageOverlay"});
}

void TaskRoad::OpenPageForCourseTaskInfo(CourseTaskInfo& taskInfo, bool fromTap) {
  if (!LKNavigationController::Instance()) return;
  Click("LK_SFX_Click01");
  LKAnalytics::LogLessonTapButton("TaskButton");
  if (!LKPermissionHelper::HasNeededPermission()) {
    Navigation().OpenOverlay<TasksMainPageOverlay>();  // back from the finish page, whose buttons work only once
    return LKPermissionHelper::RequestNeededPermission();
  }
  LKAnalytics::ActionTaskStart(taskInfo.id, "LessonSchedulePage");
  ZM::RuvoVoice::RuvoVoiceManager::Instance().Initialize();
  LKAnalytics::UpdateUserState(LKAnalytics::UserState::LessonTaken);
  LKDataManager::Instance().MoveTo(taskInfo);
  ZMInput::Instance().DisableInput();  // cancels the current touch
  ZMInput::Instance().EnableInput();
  LKLogger::Log(fmt::format("Open learning task: {} {}", taskInfo.taskName, taskInfo.id));

  if (taskInfo.asDailyReport()) {
    OpenReportTask(fromTap);
  } else if (taskInfo.asVideo()) {
    QualityHelper::SelectQuality();
    if (!QualityHelper::IsLowMemoryDevice()) RemoteContentLoader::PreloadCourseTaskRemoteContent(taskInfo);
    Navigation().OpenOverlay<VideoMainPageOverlay>();
  } else if (taskInfo.asPractice()) {
    RemoteContentLoader::PreloadCourseTaskRemoteContent(taskInfo);
    LKDataManager::Instance().OpeningText = taskInfo.taskName;
    Navigation().OpenOverlay<OpeningMainPageOverlay>();
  }
  if (taskInfo.quesiontNum < 1 && !taskInfo.uploadData()) RecordAsDone(taskInfo);
  LKAnalyticsHelper::CreateExerciseToken();
}

void TaskRoad::OpenReportTask(bool fromTap) {
  const std::string& courseId = LKDataManager::Instance().currentCourseInfo->id;
  LKLogger::Log("Open Report");
  if (fromTap) OnReportTapped()(courseId);
  LKAnalytics::ActionReportOpen(courseId);
  if (!ReportWebPage::Open(courseId, CourseTaskCancel)) Navigation().OpenOverlay<ReportMainPageOverlay>();
}

void TaskRoad::OnOpeningPageFinished() {
  LKDataManager& data = LKDataManager::Instance();
  data.currentCourseTaskFinished = false;
  if (!data.currentCourseTaskInfo) return;
  if (data.currentCourseTaskInfo->asVideo()) return Navigation().OpenOverlay<VideoMainPageOverlay>();
  Navigation().OpenOverlay<PracticeMainPageOverlay>();
}

void TaskRoad::CourseTaskFinished() {
  const auto& task = LKDataManager::Instance().currentCourseTaskInfo;
  // In a film the child may have passed over a question, and answered it another time.
  const int came = LKDataManager::Instance().CurrentQuestionIndex();
  if (task && task->asPractice() && came < task->uploadDataNumber) {
    engine::log::Warning(
        "{} stays unfinished: {} of its {} results came. A step whose template gives no stars sends none.", task->id,
        came, task->uploadDataNumber);
  }
  if (task && task->IsLastTask()) LKNotificationManager::NoteFinishedLesson();
  // A day without a report has no next task after the last one.
  if (!LKDataManager::Instance().FindNextCourseTaskInfo()) return CourseTaskCancel();
  Navigation().OpenOverlay<FinishMainPageOverlay>();
}

void TaskRoad::OnFinishPageRetryPressed() {
  OpenPageForCourseTaskInfo(*LKDataManager::Instance().currentCourseTaskInfo);
}

void TaskRoad::OnFinishPageGoToNextPressed() {
  RemoteContentLoader::ClearCache();
  OpenPageForCourseTaskInfo(*LKDataManager::Instance().FindNextCourseTaskInfo());
}

void TaskRoad::StopTask() {
  ZM::RuvoVoice::RuvoVoiceManager::Instance().CancelEvaluation();
  RemoteContentLoader::ClearCache();
  RewardSystem::Instance().HideRewardBar();
}

void TaskRoad::CourseTaskCancel() {
  Click("LK_SFX_Click02");
  StopTask();
  Navigation().OpenOverlay<TasksMainPageOverlay>();
}

engine::Event<>& TaskRoad::OnTaskPageClosed() {
  struct Closed : engine::Event<> {};
  return engine::World::Get().Part<Closed>();
}
engine::Event<const std::string&>& TaskRoad::OnReportTapped() {
  struct Tapped : engine::Event<const std::string&> {};
  return engine::World::Get().Part<Tapped>();
}

void TaskRoad::CloseTaskPage() {
  if (!LKNavigationController::Instance()) return;
  Click("LK_SFX_Click02");
  Navigation().CloseCurrentOverlay();
  OnTaskPageClosed()();
}

}  // namespace Inkleaf
