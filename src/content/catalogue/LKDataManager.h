#pragma once

#include "content/catalogue/CourseInfo.h"
#include "content/progress/ProgressRecords.h"
#include "content/settings/LKGlobalHelper.h"
#include "engine/scene/Component.h"
#include "ui-services/text/Gloss.h"

#include <map>
#include <memory>

namespace LK::Core {

struct LKTaskIconData {
  std::string TaskName, IconPath, IconGreyPath;
};
ENGINE_DESCRIBE(LKTaskIconData, (), (TaskName, IconPath, IconGreyPath))

/// The catalogue of courses, and the child's position in it. Each week has at least one day, and each day at least one
/// task, the report. Whatever an author has left empty is logged, and then removed or filled.
class LKDataManager : public engine::Component {
 public:
  std::vector<SemesterInfo> semesterList;
  std::vector<LKTaskIconData> taskIconList;
  std::vector<Inkleaf::GlossaryEntry> glossary;

  // The pages set these.
  engine::Ref<SemesterInfo> currentSemesterInfo;
  engine::Ref<WeekInfo> currentWeekInfo;
  engine::Ref<CourseInfo> currentCourseInfo;
  engine::Ref<CourseTaskInfo> currentCourseTaskInfo;
  std::shared_ptr<LKCourseProgressData> currentCourseProgressData;
  bool currentCourseTaskFinished = false;
  std::string OpeningText;

  /// The instance that was created last. Until the catalogue has been loaded, it is an empty one.
  static LKDataManager& Instance();

  std::vector<WeekInfo*> AllWeekInfo();
  std::vector<CourseInfo*> AllCourseInfo();
  SemesterInfo& GetSemesterInfo(int semesterIndex) { return semesterList.at(semesterIndex); }
  /// The age of the signed-in child determines the level, whatever level is given.
  SemesterInfo& GetSemesterByAgeLevel(Inkleaf::LKGlobalHelper::AgeLevel = {});
  // These return null if nothing is found.
  CourseInfo* FindCourse(std::string_view id);
  CourseTaskInfo* FindTask(std::string_view id);
  const LKTaskIconData* GetTaskIconData(std::string_view taskName) const;
  CourseTaskInfo* FindNextCourseTaskInfo() const { return currentCourseTaskInfo->NextTask(); }
  CourseInfo* FindNextDayCourseInfo() const;
  /// Makes it the current task, with its course, week and semester.
  void MoveTo(CourseTaskInfo& task);

  int CurrentQuestionIndex() const { return questionIndex; }
  void SetCurrentQuestionIndex(int index) { questionIndex = index; }
  void QuestionIndexMoveNext() { ++questionIndex; }
  void QuestionIndexMoveBack() { --questionIndex; }

  int CurrentCourseStar() const;
  void SetCurrentCourseStar(int stars);
  /// -1 until the course's progress has been loaded.
  int GetCurrentCourseTaskStar() const;
  /// The best stars so far for an exercise of the current task, downloaded or earned in this run.
  int GetCourseExerciseStar(int index) const;
  int GetServerDataExerciseStar(const std::string& exerciseId) const;
  int GetCachedCourseExerciseStar(const std::string& exerciseId) const;
  void CacheCourseExerciseStar(int index, int starNumber);
  /// Forgets the stars that were earned in this run: all of them, or those of one course.
  void ClearCourseExerciseStarCache(std::string_view courseId = {}) {
    std::erase_if(cachedExerciseStarDictionary, [&](const auto& one) { return one.first.starts_with(courseId); });
  }

  /// True once on each day of the calendar.
  static bool IsFirstLoginToday();

  void OnCreated() override;

 private:
  WeekInfo* FindWeek(std::string_view id);
  void Repeat();
  void FillGaps();
  void Link();
  const LKCourseTaskProgressData* CurrentTaskProgress() const;

  std::map<std::string, int> cachedExerciseStarDictionary;
  int questionIndex = 0;
};
ENGINE_DESCRIBE(LKDataManager, (engine::Component), (semesterList, taskIconList, glossary))

}  // namespace LK::Core
