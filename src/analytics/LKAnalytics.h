#pragma once

#include "framework/proxies/ZMBaseAnalyticsProxyManager.h"

#include <string>
#include <string_view>
#include <vector>

/// All learning events, with a function for each. They add the child's position in the course themselves
/// (LearningPosition.h).
namespace Inkleaf::LKAnalytics {

using Parameters = ZM::Base::IZMBaseAnalyticsProxy::Parameters;

enum class UserState { DayStart, LessonTaken };
enum class From { HubTap, TaskJump, LessonTap };
enum class SwipeDirection { L, R };
ENGINE_DESCRIBE_ENUM(UserState, DayStart, LessonTaken)
ENGINE_DESCRIBE_ENUM(From, HubTap, TaskJump, LessonTap)
ENGINE_DESCRIBE_ENUM(SwipeDirection, L, R)

/// Each key is sent in lower case and with "_v2" appended.
void LogEvent(const std::string& eventName, Parameters parameters, bool ignoreMixpanel = false);
void LogEvent(const std::string& eventName, bool ignoreMixpanel = false);

// Stored for later events.
void UpdateUserState(UserState userState);
void RecordSwipe(SwipeDirection direction);
void ActivityMarkRight();
void ActivityMarkWrong();
void ActivitySetRight(int right);
void ActivitySetWrong(int wrong);
void SetActivityId(int id);
const std::string& AccountAccessPoint();
void SetZMAccountAccessPoint(std::string accessPoint);
double GetLastTaskTimeSpent();

// Pages and popups.
void ActionAppStart();
void EnterLessonSchedulePage(const std::string& from);
void EnterMyCenterPage(const std::string& from);
void EnterTaskListPage(const std::string& lessonID, const std::string& from);
void ClickButtonsHomePage(const std::string& buttonName);
void ClickLessonButton(const std::string& lessonID);
void LogLessonTapButton(const std::string& buttonName);
void LogLessonsEnter(From from, const std::string& latestCourseId);
void LogLessonsSwipe();
void LogLessonTaskEnter(From from);
void LogEnterCertainWeekPage(const std::string& weekID);
void LogActionOpenLessonNavigator();
void LogChooseLessonNavigator(const std::string& weekID);
void LogClickLevelswtich(bool isNext, const std::string& semesterShowName);
void LogShowPopup(const std::string& popupType, const std::string& from);
void LogClickPopup(const std::string& popupType, const std::string& buttonType, const std::string& popupTypeFrom);
void LogSwitchRemoveBlueLight(bool isOn);
void ActionLogin();
void ActionRegister();

struct CourseLock {
  std::string id;
  bool unlocked = false;
};
/// Takes the week's courses in their order.
void LessonUnlock(const std::string& weekID, const std::vector<CourseLock>& courses);

// Lessons, tasks, activities and exercises.
void LogLessonStart();
void LogLessonEnd();
void LogTaskStart();
void LogTaskEnd();
/// Both take the activity's class name with its namespace: `activity.Class().name`.
void LogActivityStart(std::string_view activityType);
void LogActivityEnd(std::string_view activityType);
void ActionLessonStart(const std::string& lessonID, const std::string& from);
void ActionLessonEnd(const std::string& lessonID, const std::string& from);
void ActionTaskStart(const std::string& taskID, const std::string& from);
void ActionTaskEnd(const std::string& taskID, const std::string& from);
void ActionExerciseStart(const std::string& exerciseID);
void ActionExerciseEnd(const std::string& exerciseID);
void LogFirstGotStar(const std::string& exerciseId, int starNum);
void LogCourseEnd(const std::string& taskID);

// Results and reports.
void LogGotNullRecordFile(const std::string& exerciseId);
void LogUploadProgressDataFail(const std::vector<std::string>& failedRequestIDs);
void LogUploadVoiceDataFail(const std::string& exerciseId, std::size_t bytes);
void ActionReportOpen(const std::string& courseId);
void LogClickLearningReport(const std::string& courseId);
void LogPlayRecord(const std::string& exerciseType);

// Films and speech.
void LogStartPlayVideo();
void LogVideoBeginPlaying(const std::string& videoUrlKey, bool error);
void LogVideoError(const std::string& videoUrl, const std::string& error);
void LogQuitVideoPracticeMidway(const std::string& courseTaskId, float quitTimeInSecond);
void LogRuvoVoiceSDKFail(const std::string& errorCode);
void LogRuvoVoiceSDKEvaluationInitDuration(const std::string& duration);

// Content.
void LogEnterHotUpdateTime();
void LogEnterHotUpdate();
void LogHotUpdateLoadStart();
void LogHotUpdateSuccess(bool throughDownload);
void LogHotUpdateFail(const std::string& errorReason);
void LogDlcDownloadState(bool successed, const std::string& weekID, float megabytes, float seconds);

}  // namespace Inkleaf::LKAnalytics

/// The key of the preference that stores whether a task was started today.
namespace Inkleaf::LKAnalyticsHelper {

std::string GetExerciseTokenKeyWord();
void CreateExerciseToken();
bool HasExerciseTakenToday();

}  // namespace Inkleaf::LKAnalyticsHelper
