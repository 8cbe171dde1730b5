#include "analytics/LKAnalytics.h"

#include "analytics/LearningPosition.h"
#include "common/log/LKLogger.h"
#include "common/text/TextTools.h"
#include "engine/base/Utf8.h"
#include "engine/fields/Enum.h"
#include "engine/files/Preferences.h"
#include "engine/run/Application.h"
#include "engine/run/WallClock.h"
#include "framework/proxies/ZMBaseAccountProxyManager.h"
#include "framework/testmode/ZMBaseTestMode.h"

#include <fmt/chrono.h>

using namespace engine;
using namespace ZM::Base;

namespace Inkleaf::LKAnalytics {
namespace {

using Parameter = Parameters::value_type;
using Service = IZMBaseAnalyticsProxy::Service;

struct State {
  UserState userState = UserState::DayStart;
  SwipeDirection swipeDirection = SwipeDirection::L;
  std::string accountAccessPoint;
  int activityRight = 0, activityWrong = 0, activityId = 0;
  // When each began, in game time. Events named Action_… use separate start times.
  double lesson = 0, task = 0, taskEnd = 0, activity = 0;
  double actionLesson = 0, actionTask = 0, actionExercise = 0;
  double videoBuffer = 0, hotUpdate = 0;
};
State& Kept() { return World::Get().Part<State>(); }

std::string Text(bool value) { return value ? "True" : "False"; }
Parameter IsLoggedIn() { return {"IsLoggedIn", Text(Account::ZMBaseAccountProxyManager::Instance().IsUserLoggedIn())}; }
Parameter TakenToday() { return {"hasExerciseTakenToday", Text(LKAnalyticsHelper::HasExerciseTakenToday())}; }
bool IsTesting() { return ZMBaseTestMode::Instance().IsEnabled(); }

std::int64_t SecondsSince(double start) { return static_cast<std::int64_t>(std::ceil(Time::Now() - start)); }
Parameter SecondsSpent(double start) { return {"TimeSpent", std::to_string(SecondsSince(start))}; }

Parameter SpanSpent(double start) {
  // The last labels don't match their bounds, but existing reports rely on both.
  static constexpr std::pair<double, const char*> spans[] = {{10, "0-10 seconds"},  {30, "11-30 seconds"},
                                                             {60, "31-60 seconds"}, {120, "1-2 minutes"},
                                                             {600, "2-5 minutes"},  {1200, "5-10 minutes"}};
  for (const auto& [below, label] : spans) {
    if (Time::Now() - start < below) return {"TimeSpent", label};
  }
  return {"TimeSpent", "10+ minutes"};
}

/// The first step that is at least the value.
std::int64_t StepOf(float value, std::initializer_list<int> steps) {
  const auto step = std::ranges::find_if(steps, [value](int one) { return one >= value; });
  return step == steps.end() ? 999 : *step;
}

std::string LessonType(const std::string& courseId) {
  static constexpr const char* types[] = {"Expression", "Story", "Poem", "ReadAloud", "Practise"};
  const char day = courseId.empty() ? ' ' : courseId.back();
  return day >= '1' && day <= '5' ? types[day - '1'] : "";
}

/// These two return false and send nothing if the child isn't in a lesson, or in a task.
bool LogInLesson(const std::string& name, Parameters more = {}) {
  const auto course = LearningPosition::Instance().CourseId();
  if (!course) return false;
  more.insert(more.begin(), {{"LessonType", LessonType(*course)}, {"LessonID", *course}});
  LogEvent(name, std::move(more));
  return true;
}
bool LogInTask(const std::string& name, Parameters more = {}) {
  const auto task = LearningPosition::Instance().TaskId();
  if (!task) return false;
  more.insert(more.begin(), {"TaskID", *task});
  return LogInLesson(name, std::move(more));
}

/// Stores that the lesson has ended. Returns whether it was the first time on this device.
bool MarkEnded(const std::string& lessonId) {
  const std::string ended = Preferences::Text("lesson_started");
  if (std::ranges::count(Split(ended, {","}), lessonId)) return false;
  Preferences::SetText("lesson_started", ended.empty() ? lessonId : ended + "," + lessonId);
  return true;
}

void LogSignedIn(const std::string& name) {
  const bool byEmail = Account::ZMBaseAccountProxyManager::Instance().GetUserAccountType() == "Email";
  LogEvent(name, {{"from", Kept().accountAccessPoint}, {"isruvoaccount", Text(!byEmail)}});
}

void Send(const std::string& name, const Parameters& parameters, bool ignoreMixpanel) {
  IZMBaseAnalyticsProxy& services = ZMBaseAnalyticsProxyManager::Instance();
  services.LogEvent(Service::SensorsData, name, parameters);
  services.LogEvent(Service::EngineAnalytics, name, parameters);
  if (!ignoreMixpanel) services.LogEvent(Service::Mixpanel, name, parameters);
}

}  // namespace

void LogEvent(const std::string& eventName, Parameters parameters, bool ignoreMixpanel) {
  std::string said;
  for (auto& [key, value] : parameters) {
    key = utf8::Lowered(key) + "_v2";
    said += said.empty() ? " { " : " , ";
    said += std::visit([&](const auto& one) { return fmt::format("{} : {}", key, one); }, value);
  }
  LKLogger::Log(fmt::format("<color=green>InkleafAnalytics: LogEvent {}{} }} </color>", eventName, said));
  Send(eventName, parameters, ignoreMixpanel);
}
void LogEvent(const std::string& eventName, bool ignoreMixpanel) { Send(eventName, {}, ignoreMixpanel); }

void UpdateUserState(UserState userState) { Kept().userState = userState; }
void RecordSwipe(SwipeDirection direction) { Kept().swipeDirection = direction; }
void ActivityMarkRight() { ++Kept().activityRight; }
void ActivityMarkWrong() { ++Kept().activityWrong; }
void ActivitySetRight(int right) { Kept().activityRight = right; }
void ActivitySetWrong(int wrong) { Kept().activityWrong = wrong; }
void SetActivityId(int id) { Kept().activityId = id; }
const std::string& AccountAccessPoint() { return Kept().accountAccessPoint; }
void SetZMAccountAccessPoint(std::string accessPoint) { Kept().accountAccessPoint = std::move(accessPoint); }
double GetLastTaskTimeSpent() { return Kept().taskEnd - Kept().task; }

void ActionAppStart() { LogEvent("Action_AppStart"); }
void EnterLessonSchedulePage(const std::string& from) { LogEvent("Enter_LessonSchedulePage", {{"from", from}}); }
void EnterMyCenterPage(const std::string& from) { LogEvent("Enter_MyCenterPage", {{"from", from}}); }
void EnterTaskListPage(const std::string& lessonID, const std::string& from) {
  LogEvent("Enter_TaskListPage", {{"LessonID", lessonID}, TakenToday(), {"from", from}});
}
void ClickButtonsHomePage(const std::string& buttonName) {
  LogEvent("Click_Buttons_HomePage", {{"ButtonName", buttonName}, IsLoggedIn()});
}
void ClickLessonButton(const std::string& lessonID) {
  LogEvent("Click_LessonButton", {{"LessonID", lessonID}, TakenToday()});
}
void LogLessonTapButton(const std::string& buttonName) { LogEvent("Lesson_TapButton", {{"ButtonName", buttonName}}); }
void LogLessonsEnter(From from, const std::string& latestCourseId) {
  LogEvent("Lessons_Enter",
           {{"UserState", EnumName(Kept().userState)}, {"from", EnumName(from)}, {"LessonProgress", latestCourseId}});
}
void LogLessonsSwipe() { LogEvent("Lessons_Swipe", {{"Direction", EnumName(Kept().swipeDirection)}}); }
void LogLessonTaskEnter(From from) {
  if (!LearningPosition::Instance().CourseId()) return;
  LogEvent("Lesson_Task_Enter", {{"UserState", EnumName(Kept().userState)}, {"from", EnumName(from)}});
}
void LogEnterCertainWeekPage(const std::string& weekID) {
  const ILearningPosition& position = LearningPosition::Instance();
  const std::string trials =
      std::string(position.IsFirstCourseFinished(3) ? "L3" : "") + (position.IsFirstCourseFinished(0) ? "L5" : "");
  LogEvent("Enter_CertainWeekPage", {{"WeekID", weekID}, IsLoggedIn(), {"IsTrialDone", trials}});
}
void LogActionOpenLessonNavigator() { LogEvent("Action_Open_LessonNavigator", {IsLoggedIn()}); }
void LogChooseLessonNavigator(const std::string& weekID) {
  LogEvent("Choose_LessonNavigator", {IsLoggedIn(), {"targetweekid", weekID}});
}
void LogClickLevelswtich(bool isNext, const std::string& semesterShowName) {
  LogEvent("Click_Levelswtich", {IsLoggedIn(), {"targetlevel", (isNext ? "upto" : "downto") + semesterShowName}});
}
void LogShowPopup(const std::string& popupType, const std::string& from) {
  LogEvent("ShowPopup", {{"PopupType", popupType}, {"from", from}, IsLoggedIn()});
}
void LogClickPopup(const std::string& popupType, const std::string& buttonType, const std::string& popupTypeFrom) {
  LogEvent("ClickPopup",
           {{"PopupType", popupType}, {"ButtonType", buttonType}, {"PopupTypeFrom", popupTypeFrom}, IsLoggedIn()});
}
void LogSwitchRemoveBlueLight(bool isOn) {
  LogEvent("Action_SwitchRemoveBlueLight", {IsLoggedIn(), {"SwitchTo", isOn ? "On" : "Off"}});
}
void ActionLogin() { LogSignedIn("Action_Login_Success"); }
void ActionRegister() { LogSignedIn("Action_Register_Success"); }

void LessonUnlock(const std::string& weekID, const std::vector<CourseLock>& courses) {
  if (courses.empty()) return;
  std::size_t latest = 0, next = courses.size() - 1;
  for (std::size_t i = 0; i < courses.size(); ++i) {
    if (courses[i].unlocked) latest = i, next = std::min(i + 1, courses.size() - 1);
  }
  LogEvent("Lesson_Unlock", {{"WeekUnlock", weekID},
                             IsLoggedIn(),
                             {"Lesson_Unlock", courses[latest].id},
                             {"NextLessonUnlock", courses[next].id}});
}

void LogLessonStart() {
  Kept().lesson = Time::Now();
  LogInLesson("Lesson_Start");
}
void LogLessonEnd() {
  if (const auto course = LearningPosition::Instance().CourseId()) {
    LogInLesson("Lesson_End", {SpanSpent(Kept().lesson), {"IsFirstTime", Text(MarkEnded(*course))}});
  }
}
void LogTaskStart() {
  Kept().task = Time::Now();
  if (LogInTask("Task_Start") && LearningPosition::Instance().IsReportTask()) LogLessonEnd();
}
void LogTaskEnd() {
  if (LogInTask("Task_End", {SpanSpent(Kept().task)})) Kept().taskEnd = Time::Now();
}
void LogActivityStart(std::string_view activityType) {
  State& state = Kept();
  state.activityRight = state.activityWrong = 0;
  state.activity = Time::Now();
  LogInTask("Activity_Start",
            {{"ActivityType", std::string(activityType)}, {"ActivityID", std::to_string(state.activityId)}});
}
void LogActivityEnd(std::string_view activityType) {
  const State& state = Kept();
  LogInTask("Activity_End", {{"ActivityType", std::string(activityType)},
                             SpanSpent(state.activity),
                             {"ActivityID", std::to_string(state.activityId)},
                             {"Rights", std::to_string(state.activityRight)},
                             {"Wrongs", std::to_string(state.activityWrong)}});
}
void ActionLessonStart(const std::string& lessonID, const std::string& from) {
  LogEvent("Action_Lesson_Start", {{"LessonID", lessonID}, {"from", from}, IsLoggedIn()});
  Kept().actionLesson = Time::Now();
}
void ActionLessonEnd(const std::string& lessonID, const std::string& from) {
  LogEvent("Action_Lesson_End",
           {{"LessonID", lessonID}, SecondsSpent(Kept().actionLesson), {"from", from}, IsLoggedIn()});
  Kept().actionLesson = 0;
}
void ActionTaskStart(const std::string& taskID, const std::string& from) {
  LogEvent("Action_Task_Start", {{"TaskID", taskID}, {"from", from}, IsLoggedIn()});
  Kept().actionTask = Time::Now();
  LKAnalyticsHelper::CreateExerciseToken();
}
void ActionTaskEnd(const std::string& taskID, const std::string& from) {
  LogEvent("Action_Task_End", {{"TaskID", taskID}, SecondsSpent(Kept().actionTask), {"from", from}, IsLoggedIn()});
}
void ActionExerciseStart(const std::string& exerciseID) {
  LogEvent("Action_Exercise_Start", {{"ExerciseID", exerciseID}, {"from", "interaction"}, IsLoggedIn()});
  Kept().actionExercise = Time::Now();
}
void ActionExerciseEnd(const std::string& exerciseID) {
  LogEvent("Action_Exercise_End",
           {SecondsSpent(Kept().actionExercise), {"ExerciseID", exerciseID}, {"from", "interaction"}, IsLoggedIn()});
}
void LogFirstGotStar(const std::string& exerciseId, int starNum) {
  LogEvent("First_Got_Star", {{"ExerciseID", exerciseId}, {"starNum", std::to_string(starNum)}});
}
void LogCourseEnd(const std::string& taskID) { LogEvent("Course_End", {{"TaskID", taskID}}); }

void LogGotNullRecordFile(const std::string& exerciseId) {
  if (!IsTesting()) LogEvent("Got_Null_Record_File", {{"ExerciseID", exerciseId}});
}
void LogUploadProgressDataFail(const std::vector<std::string>& failedRequestIDs) {
  for (const std::string& id : failedRequestIDs) LogEvent("Upload_Progress_Data_Fail", {{"requestId", id}});
}
void LogUploadVoiceDataFail(const std::string& exerciseId, std::size_t bytes) {
  LogEvent("Upload_Voice_Data_Fail", {{"ExerciseID", exerciseId}, {"size", fmt::format("{}kb", bytes / 1024.f)}});
}
void ActionReportOpen(const std::string& courseId) { LogEvent("Action_ReportOpen", {{"courseId", courseId}}); }
void LogClickLearningReport(const std::string& courseId) { LogEvent("Learningreport", {{"button_click", courseId}}); }
void LogPlayRecord(const std::string& exerciseType) {
  const ILearningPosition& position = LearningPosition::Instance();
  const auto task = position.TaskId();
  if (!task) return;
  LogEvent("Click_VoiceExercise_PlayRecord", {{"exerciseid", fmt::format("{}E{:02}", *task, position.QuestionIndex())},
                                              {"exercisetype", exerciseType},
                                              IsLoggedIn()});
}

void LogStartPlayVideo() {
  if (!IsTesting()) Kept().videoBuffer = Time::Now();
}
void LogVideoBeginPlaying(const std::string& videoUrlKey, bool error) {
  if (IsTesting()) return;
  const std::int64_t seconds = SecondsSince(Kept().videoBuffer);
  LogEvent("Video_Buffer_Time", {{"videoUrlKey", videoUrlKey}, {"bufferTime", error ? -seconds : seconds}});
}
void LogVideoError(const std::string& videoUrl, const std::string& error) {
  if (IsTesting()) return;
  LogEvent("Video_Buffer_Error", {{"videoUrl", videoUrl.substr(0, videoUrl.find('?'))}, {"error", error}});
}
void LogQuitVideoPracticeMidway(const std::string& courseTaskId, float quitTimeInSecond) {
  LogEvent("Quit_Video_Practice_Midway",
           {{"courseTaskId", courseTaskId}, {"quitTimeInSecond", fmt::format("{}s", quitTimeInSecond)}});
}
void LogRuvoVoiceSDKFail(const std::string& errorCode) {
  LogEvent("RuvoVoiceSDK_Initialized_Failed", {{"PhoneModel", Application::DeviceModel()},
                                               {"MemorySize", std::to_string(Application::MemoryInMegabytes())},
                                               {"OperatingSystem", Application::OperatingSystem()},
                                               {"Error", errorCode}});
}
void LogRuvoVoiceSDKEvaluationInitDuration(const std::string& duration) {
  LogEvent("RUVOVOICE_Init", {{"RuvoAIPlatformVoiceEvaluationInitDuration", duration}});
}

void LogEnterHotUpdateTime() { Kept().hotUpdate = Time::Now(); }
void LogEnterHotUpdate() { LogEvent("Enter_HotUpdate_Screen", Parameters()); }
void LogHotUpdateLoadStart() { LogEvent("HotUpdate_Load_Start", Parameters()); }
void LogHotUpdateSuccess(bool throughDownload) {
  LogEvent("HotUpdate_Success",
           {{"hotupdatetime", SecondsSince(Kept().hotUpdate)}, {"is_throughdownload", throughDownload ? "YES" : "NO"}});
}
void LogHotUpdateFail(const std::string& errorReason) { LogEvent("HotUpdate_Fail", {{"failreason", errorReason}}); }
void LogDlcDownloadState(bool successed, const std::string& weekID, float megabytes, float seconds) {
  const std::int64_t took = seconds <= 1 ? 0 : StepOf(seconds, {10, 30, 60, 90, 120, 150, 180});
  const std::int64_t speed = took == 0 ? 999 : StepOf(megabytes * 1024 / took, {10, 50, 100, 200, 300, 500});
  LogEvent(successed ? "DLC_Download_Succeed" : "DLC_Download_Fail", {{"WeekID", weekID},
                                                                      {"Size", static_cast<std::int64_t>(megabytes)},
                                                                      {"Seconds", took},
                                                                      {"Speed", successed ? speed : -1}});
}

}  // namespace Inkleaf::LKAnalytics

namespace Inkleaf::LKAnalyticsHelper {

std::string GetExerciseTokenKeyWord() {
  const std::time_t now = std::chrono::system_clock::to_time_t(WallClock::Now());
  return fmt::format("ExerciseTokenKeyWord{:%Y-%m-%d}", fmt::localtime(now));
}
void CreateExerciseToken() { Preferences::SetInteger(GetExerciseTokenKeyWord(), 1); }
bool HasExerciseTakenToday() { return Preferences::Integer(GetExerciseTokenKeyWord()) == 1; }

}  // namespace Inkleaf::LKAnalyticsHelper
