#pragma once

#include "engine/fields/Describe.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// A child's results, as the backend and the local file store them, for engine::ReadRecord and WriteRecord.
namespace LK::Core {

/// One finished exercise.
struct LKCourseExerciseData {
  std::string exerciseId, taskId, courseId;
  int index = 0;           // 99 for the only record of a task without questions
  bool isLast = false;     // it closes its task
  std::int64_t kidId = 0;  // stays 0: the request names the child
  int numOfStars = 0;
  int totalTime = 0;  // whole seconds
  int interactiveTimes = 0;
  int voiceTime = 0;
  std::string voiceUrl, imageUrl;
  std::string question;  // that the child has answered aloud
};
ENGINE_DESCRIBE(LKCourseExerciseData, (),
                (exerciseId, taskId, courseId, index, isLast, kidId, numOfStars, totalTime, interactiveTimes, voiceTime,
                 voiceUrl, imageUrl, question))

/// A task that has reached its last exercise; in the local file also one that has begun.
struct LKCourseTaskData {
  std::string taskId, courseId;
  int index = 0;
  std::int64_t kidId = 0;
  int videoPlayPercent = 0;
  std::string latestExerciseId;  // empty while it isn't finished
  bool isLast = false;           // the last before the report

  /// The record of the task to which an exercise belongs.
  static LKCourseTaskData Of(const LKCourseExerciseData& exercise);
};
ENGINE_DESCRIBE(LKCourseTaskData, (), (taskId, courseId, index, kidId, videoPlayPercent, latestExerciseId, isLast))

struct LKCourseExerciseProgressData {
  std::string exerciseId;
  std::int64_t kidId = 0;
  int numOfStars = 0, totalTime = 0, interactiveTimes = 0, voiceTime = 0;
  std::string voiceUrl, imageUrl;
  bool isLast = false;
  std::string question;
};
ENGINE_DESCRIBE(LKCourseExerciseProgressData, (),
                (exerciseId, kidId, numOfStars, totalTime, interactiveTimes, voiceTime, voiceUrl, imageUrl, isLast,
                 question))

struct LKCourseTaskProgressData {
  std::string taskId;
  std::int64_t kidId = 0;
  int videoPlayPercent = 0;
  std::string latestExerciseId;
  int interactiveTimes = 0, numOfStars = 0, voiceTime = 0, totalTime = 0;
  bool isLast = false;
  std::vector<LKCourseExerciseProgressData> exerciseProgresses;

  bool IsFinished() const;
};
ENGINE_DESCRIBE(LKCourseTaskProgressData, (),
                (taskId, kidId, videoPlayPercent, latestExerciseId, interactiveTimes, numOfStars, voiceTime, totalTime,
                 isLast, exerciseProgresses))

struct LKCourseProgressData {
  std::string courseId;
  std::int64_t kidId = 0;
  int numOfStars = 0, totalTime = 0, interactiveTimes = 0, voiceTime = 0;
  std::vector<LKCourseTaskProgressData> taskProgresses;

  /// Null for a task that the child hasn't started.
  const LKCourseTaskProgressData* FindTask(std::string_view taskId) const;
  /// Whether all tasks except the report are finished.
  bool IsFinished() const;
  /// Adds a result of this day, and the task that it has finished. A repeated exercise keeps its best stars.
  void Add(const LKCourseExerciseData& exercise, const std::optional<LKCourseTaskData>& endedTask);
};
ENGINE_DESCRIBE(LKCourseProgressData, (),
                (courseId, kidId, numOfStars, totalTime, interactiveTimes, voiceTime, taskProgresses))

struct ResponseCourseStarInfo {
  std::string courseId;
  bool notified = false;
  int numOfStars = 0;
  bool finished = false;
};
ENGINE_DESCRIBE(ResponseCourseStarInfo, (), (courseId, notified, numOfStars, finished))

struct ResponseSemesterStarInfo {
  std::vector<ResponseCourseStarInfo> courseStarInfoList;
};
ENGINE_DESCRIBE(ResponseSemesterStarInfo, (), (courseStarInfoList))

/// The position in the course where the child continues.
struct CourseIdContainer {
  std::string courseId;
};
ENGINE_DESCRIBE(CourseIdContainer, (), (courseId))

struct LKReportDicData {
  std::string key, value;
};
ENGINE_DESCRIBE(LKReportDicData, (), (key, value))

struct LKReportExerciseData {
  std::string question, imageUrl, voiceUrl;
};
ENGINE_DESCRIBE(LKReportExerciseData, (), (question, imageUrl, voiceUrl))

/// The content of a daily or weekly report for parents.
struct LKReportData {
  LKReportDicData ability;
  std::string courseType;
  std::vector<LKReportExerciseData> exercises;
  bool isWeekReport = false;
  std::string kidName;
  int metalNum = 0, numOfExercises = 0, starsGotNum = 0, starsTotalNum = 0;
  std::string title;
  std::vector<std::string> todayLearnt, weekLearnt;
  int totalTime = 0, voiceTime = 0;
  std::vector<LKReportDicData> progress;
};
ENGINE_DESCRIBE(LKReportData, (),
                (ability, courseType, exercises, isWeekReport, kidName, metalNum, numOfExercises, starsGotNum,
                 starsTotalNum, title, todayLearnt, weekLearnt, totalTime, voiceTime, progress))

}  // namespace LK::Core
