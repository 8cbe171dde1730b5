#include "content/catalogue/LKDataManager.h"

#include "account/family/ZMAccountManager.h"
#include "common/log/LKLogger.h"
#include "engine/files/Preferences.h"
#include "engine/run/WallClock.h"
#include "engine/scene/World.h"

#include <fmt/chrono.h>

#include <algorithm>

using engine::World;
using Inkleaf::LKLogger;

namespace LK::Core {
namespace {

constexpr int kOlderSemester = 0, kYoungerSemester = 3;

struct Live {
  engine::Ref<LKDataManager> manager;
};

template <class T>
void Fill(T& field, const T& from) {
  if (field.empty()) field = from;
}

}  // namespace

LKDataManager& LKDataManager::Instance() {
  const auto& manager = World::Get().Part<Live>().manager;
  return manager ? *manager : engine::SceneObject::Make("LKDataManager").Add<LKDataManager>();
}

void LKDataManager::OnCreated() {
  auto& live = World::Get().Part<Live>().manager;
  if (live) live->Destroy();
  live = this;
  World::Get().scenes.Keep(Object());
  Inkleaf::Gloss::Learn(glossary);
  Link();  // so that repeated tasks know where they were written
  Repeat();
  Link();
  FillGaps();
  Link();
}

// The pages expect that each week has a day, and each day its report.
void LKDataManager::FillGaps() {
  for (SemesterInfo& semester : semesterList) {
    std::erase_if(semester.weekList, [](const WeekInfo& week) {
      if (week.courseList.empty()) LKLogger::LogError("LKDataManager: week " + week.id + " has no courses");
      return week.courseList.empty();
    });
  }
  for (CourseInfo* course : AllCourseInfo()) {
    if (!course->courseTaskList.empty()) continue;
    LKLogger::LogError("LKDataManager: course " + course->id + " has no tasks");
    course->courseTaskList.emplace_back().dailyReport.emplace();
  }
}

// Courses first, so that a repeated week brings its repeated days along.
void LKDataManager::Repeat() {
  const auto source = [](auto* found, const std::string& id) {
    if (!found) LKLogger::LogError(fmt::format("LKDataManager: \"sameAs\" names {}, which isn't there", id));
    return found;
  };
  for (CourseInfo* course : AllCourseInfo()) {
    if (course->sameAs.empty()) continue;
    if (const CourseInfo* other = source(FindCourse(course->sameAs), course->sameAs)) {
      Fill(course->courseName, other->courseName);
      Fill(course->circleIconPath, other->circleIconPath);
      Fill(course->place, other->place);
      Fill(course->courseTaskList, other->courseTaskList);
    }
  }
  for (WeekInfo* week : AllWeekInfo()) {
    if (week->sameAs.empty()) continue;
    if (const WeekInfo* other = source(FindWeek(week->sameAs), week->sameAs)) {
      Fill(week->weekName, other->weekName);
      Fill(week->weekKnowledge, other->weekKnowledge);
      Fill(week->courseList, other->courseList);
    }
  }
}

void LKDataManager::Link() {
  for (int s = 0; SemesterInfo & semester : semesterList) {
    semester.index = s++;
    for (WeekInfo& week : semester.weekList) {
      week.parentSemesterInfo = &semester;
      Fill(week.name, week.id);
      for (int c = 0; CourseInfo & course : week.courseList) {
        course.parentWeekInfo = &week;
        course.index = c++;
        course.id = fmt::format("{}C{}", week.id, c);
        course.name = fmt::format("{}C{}", week.name, c);
        for (int t = 0, counted = 0; CourseTaskInfo & task : course.courseTaskList) {
          task.parentCourseInfo = &course;
          task.index = t++;
          task.id = fmt::format("{}T{:02}", course.id, task.number > 0 ? task.number : ++counted);
          Fill(task.writtenId, task.id);
          if (task.uploadDataNumber < 0) task.uploadDataNumber = task.quesiontNum;
        }
      }
    }
  }
}

std::vector<WeekInfo*> LKDataManager::AllWeekInfo() {
  std::vector<WeekInfo*> all;
  for (SemesterInfo& semester : semesterList) {
    for (WeekInfo& week : semester.weekList) all.push_back(&week);
  }
  return all;
}

std::vector<CourseInfo*> LKDataManager::AllCourseInfo() {
  std::vector<CourseInfo*> all;
  for (WeekInfo* week : AllWeekInfo()) {
    for (CourseInfo& course : week->courseList) all.push_back(&course);
  }
  return all;
}

SemesterInfo& LKDataManager::GetSemesterByAgeLevel(Inkleaf::LKGlobalHelper::AgeLevel) {
  const auto& account = ZM::Account::ZMAccountManager::Instance();
  const bool older = account.IsUserLoggedIn() && account.CurrentKidProfileData().age > 4;
  return GetSemesterInfo(older ? kOlderSemester : kYoungerSemester);
}

WeekInfo* LKDataManager::FindWeek(std::string_view id) {
  for (SemesterInfo& semester : semesterList) {
    const auto found = std::ranges::find(semester.weekList, id, &WeekInfo::id);
    if (found != semester.weekList.end()) return &*found;
  }
  return nullptr;
}

// Finds a course by its position, which is known before its id is set.
CourseInfo* LKDataManager::FindCourse(std::string_view id) {
  WeekInfo* week = FindWeek(id.substr(0, id.rfind('C')));
  for (std::size_t i = 0; week && i < week->courseList.size(); ++i) {
    if (id.substr(week->id.size()) == "C" + std::to_string(i + 1)) return &week->courseList[i];
  }
  return nullptr;
}

CourseTaskInfo* LKDataManager::FindTask(std::string_view id) {
  CourseInfo* course = FindCourse(id.substr(0, id.rfind('T')));
  if (!course) return nullptr;
  const auto found = std::ranges::find(course->courseTaskList, id, &CourseTaskInfo::id);
  return found == course->courseTaskList.end() ? nullptr : &*found;
}

const LKTaskIconData* LKDataManager::GetTaskIconData(std::string_view taskName) const {
  const auto found = std::ranges::find(taskIconList, taskName, &LKTaskIconData::TaskName);
  return found == taskIconList.end() ? nullptr : &*found;
}

CourseInfo* LKDataManager::FindNextDayCourseInfo() const {
  const int next = currentCourseInfo->index + 1;
  return next < std::ssize(currentWeekInfo->courseList) ? &currentWeekInfo->courseList[next] : nullptr;
}

void LKDataManager::MoveTo(CourseTaskInfo& task) {
  currentCourseTaskInfo = &task;
  currentCourseInfo = task.parentCourseInfo;
  currentWeekInfo = currentCourseInfo->parentWeekInfo;
  currentSemesterInfo = currentWeekInfo->parentSemesterInfo;
}

int LKDataManager::CurrentCourseStar() const {
  if (currentCourseProgressData) return currentCourseProgressData->numOfStars;
  LKLogger::LogError("currentCourseProgressData is null, can't get current course star");
  return 0;
}

void LKDataManager::SetCurrentCourseStar(int stars) {
  if (!currentCourseProgressData) {
    return LKLogger::LogError("currentCourseProgressData is null, can't set current course star");
  }
  currentCourseProgressData->numOfStars = stars;
}

const LKCourseTaskProgressData* LKDataManager::CurrentTaskProgress() const {
  if (!currentCourseProgressData || !currentCourseTaskInfo) return nullptr;
  return currentCourseProgressData->FindTask(currentCourseTaskInfo->id);
}

int LKDataManager::GetCurrentCourseTaskStar() const {
  if (!currentCourseProgressData) {
    LKLogger::LogError("currentCourseProgressData is null, can't Get Current Course Task Star");
    return -1;
  }
  const LKCourseTaskProgressData* task = CurrentTaskProgress();
  return task ? task->numOfStars : 0;
}

int LKDataManager::GetCourseExerciseStar(int index) const {
  const std::string id = currentCourseTaskInfo->ExerciseId(index);
  return std::max(GetServerDataExerciseStar(id), GetCachedCourseExerciseStar(id));
}

int LKDataManager::GetServerDataExerciseStar(const std::string& exerciseId) const {
  const LKCourseTaskProgressData* task = CurrentTaskProgress();
  if (!task) return 0;
  const auto found = std::ranges::find(task->exerciseProgresses, exerciseId, &LKCourseExerciseProgressData::exerciseId);
  return found == task->exerciseProgresses.end() ? 0 : found->numOfStars;
}

int LKDataManager::GetCachedCourseExerciseStar(const std::string& exerciseId) const {
  const auto found = cachedExerciseStarDictionary.find(exerciseId);
  return found == cachedExerciseStarDictionary.end() ? 0 : found->second;
}

void LKDataManager::CacheCourseExerciseStar(int index, int starNumber) {
  int& best = cachedExerciseStarDictionary[currentCourseTaskInfo->ExerciseId(index)];
  best = std::max(best, starNumber);
}

bool LKDataManager::IsFirstLoginToday() {
  const std::string today =
      fmt::format("{:%Y-%m-%d}", fmt::localtime(std::chrono::system_clock::to_time_t(engine::WallClock::Now())));
  if (engine::Preferences::Text("LoginDate") == today) return false;
  engine::Preferences::SetText("LoginDate", today);
  return true;
}

}  // namespace LK::Core
