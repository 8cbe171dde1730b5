#pragma once

#include "engine/assets/Asset.h"
#include "engine/base/Owner.h"
#include "engine/fields/Describe.h"
#include "engine/routine/Task.h"

#include <optional>
#include <string>
#include <vector>

namespace engine {
class VectorPicture;
}

// The catalogue's records: semesters of weeks of courses (a day each) of tasks. The LKDataManager owns them and fills
// in what follows from their places; others hold them in a Ref.
namespace LK::Core {

struct SemesterInfo;
struct WeekInfo;
struct CourseInfo;

/// A stop in a film, at which activities play.
struct Interaction {
  bool isLoopVideo = false;  // between the two times, in place of a still picture
  float StartTime = 0, EndTime = 0;
  int QuestionNum = 0, UploadDataNum = 0;
  std::string Template;
  std::vector<std::string> lessonModuleNameList;
};
ENGINE_DESCRIBE(Interaction, (),
                (isLoopVideo, StartTime, EndTime, QuestionNum, UploadDataNum, Template, lessonModuleNameList))

struct PracticeTaskInfo {
  std::string Template;
  std::vector<std::string> lessonModulNameList;
};
ENGINE_DESCRIBE(PracticeTaskInfo, (), (Template, lessonModulNameList))

struct VideoTaskInfo {
  std::string url;
  std::vector<Interaction> interactions;
};
ENGINE_DESCRIBE(VideoTaskInfo, (), (url, interactions))

struct DailyReportTaskInfo {
  std::vector<std::string> learnedStrings;
};
ENGINE_DESCRIBE(DailyReportTaskInfo, (), (learnedStrings))

struct WeeklyReportTaskInfo : DailyReportTaskInfo {};
ENGINE_DESCRIBE(WeeklyReportTaskInfo, (DailyReportTaskInfo), ())

struct CourseTaskInfo : engine::Owner {
  std::string taskName;
  int quesiontNum = 0;        // questions that give stars
  int uploadDataNumber = -1;  // results that it sends; default: one per question
  int number = 0;             // the number in its id; default: its position among the tasks without a number
  // A task is exactly one of these.
  std::optional<PracticeTaskInfo> practice;
  std::optional<VideoTaskInfo> video;
  std::optional<DailyReportTaskInfo> dailyReport;
  std::optional<WeeklyReportTaskInfo> weeklyReport;

  std::string id;         // "L03W00C1T03"
  std::string writtenId;  // the same; in a repeated day, the id of the original task
  int index = 0;
  engine::Ref<CourseInfo> parentCourseInfo;

  const PracticeTaskInfo* asPractice() const { return practice ? &*practice : nullptr; }
  const VideoTaskInfo* asVideo() const { return video ? &*video : nullptr; }
  const WeeklyReportTaskInfo* asWeeklyReport() const { return weeklyReport ? &*weeklyReport : nullptr; }
  const DailyReportTaskInfo* asDailyReport() const { return dailyReport ? &*dailyReport : asWeeklyReport(); }

  bool uploadData() const { return uploadDataNumber > quesiontNum; }
  /// "L03W00C1T03E02"
  std::string ExerciseId(int exerciseIndex) const;
  bool IsFirstTask() const { return index == 0; }
  bool IsReport() const;
  /// Whether it is the last task before the report.
  bool IsLastTask() const;
  /// The next and the previous task, or null.
  CourseTaskInfo* NextTask() const;
  CourseTaskInfo* LastTask() const;
};
ENGINE_DESCRIBE(CourseTaskInfo, (),
                (taskName, quesiontNum, uploadDataNumber, number, practice, video, dailyReport, weeklyReport))

struct CourseInfo : engine::Owner {
  std::string sameAs;  // the id of a course that it repeats under its own
  std::string courseName;
  std::string circleIconPath;
  std::string place;                           // where its story plays: a template in places/
  std::vector<CourseTaskInfo> courseTaskList;  // the last is the report

  std::string id;    // "L03W00C1"
  std::string name;  // made like the id, but with the week's name
  int index = 0;
  engine::Ref<WeekInfo> parentWeekInfo;

  int TotalStarNum() const;
  int medalStars() const { return TotalStarNum() * 4 / 5; }
  /// The previous day's course in the semester, or null.
  CourseInfo* LastCourseInfo() const;
  static engine::Task<engine::Asset<engine::VectorPicture>> LoadSVG(std::string IconPath, bool checkOnDisk);
};
ENGINE_DESCRIBE(CourseInfo, (), (sameAs, courseName, circleIconPath, place, courseTaskList))

struct WeekInfo : engine::Owner {
  std::string id;      // "L03W00"
  std::string name;    // default: its id
  std::string sameAs;  // the id of a week that it repeats under its own
  int index = 0;       // its number; 0 is the trial week
  std::string weekName, weekKnowledge;
  std::vector<CourseInfo> courseList;

  engine::Ref<SemesterInfo> parentSemesterInfo;

  /// The week's position in its semester, or -1.
  int indexInSemester() const;
  CourseInfo& finalCourseInfo() { return courseList.at(courseList.size() - 1); }
  const CourseInfo& finalCourseInfo() const { return courseList.at(courseList.size() - 1); }
  /// The next week, which may be in the next semester; null after the last one.
  WeekInfo* NextWeekInfo() const;
  /// The previous week in the semester, or null.
  WeekInfo* LastWeekInfo() const;
};
ENGINE_DESCRIBE(WeekInfo, (), (id, name, sameAs, index, weekName, weekKnowledge, courseList))

struct SemesterInfo : engine::Owner {
  std::string id;  // "L03"
  std::string showName;
  int WeekCanShowDayTitle = 99;  // weeks before this position show the titles of their days
  int WeekCanBeUnlock = 99;      // weeks up to this position show the icons of their days
  std::vector<WeekInfo> weekList;

  int index = 0;
};
ENGINE_DESCRIBE(SemesterInfo, (), (id, showName, WeekCanShowDayTitle, WeekCanBeUnlock, weekList))

}  // namespace LK::Core
