#include "content/progress/ProgressRecords.h"

#include "content/catalogue/LKDataManager.h"
#include "engine/fields/RecordText.h"

#include <algorithm>

ENGINE_RECORD(LK::Core::LKCourseExerciseData)
ENGINE_RECORD(LK::Core::LKCourseTaskData)
ENGINE_RECORD(LK::Core::LKReportData)
ENGINE_RECORD(LK::Core::CourseIdContainer)

namespace LK::Core {

LKCourseTaskData LKCourseTaskData::Of(const LKCourseExerciseData& exercise) {
  const CourseTaskInfo* task = LKDataManager::Instance().FindTask(exercise.taskId);
  return {.taskId = exercise.taskId,
          .courseId = exercise.courseId,
          .index = task ? task->index : 0,
          .latestExerciseId = exercise.isLast ? exercise.exerciseId : "",
          .isLast = task && task->IsLastTask()};
}

namespace {

/// Returns the entry with this id, which is added if necessary.
template <class T>
T& Entry(std::vector<T>& all, std::string T::* id, const std::string& wanted) {
  const auto found = std::ranges::find(all, wanted, id);
  if (found != all.end()) return *found;
  T& added = all.emplace_back();
  added.*id = wanted;
  return added;
}

}  // namespace

bool LKCourseTaskProgressData::IsFinished() const {
  return std::ranges::any_of(exerciseProgresses, &LKCourseExerciseProgressData::isLast);
}

const LKCourseTaskProgressData* LKCourseProgressData::FindTask(std::string_view taskId) const {
  const auto found = std::ranges::find(taskProgresses, taskId, &LKCourseTaskProgressData::taskId);
  return found == taskProgresses.end() ? nullptr : &*found;
}

bool LKCourseProgressData::IsFinished() const {
  return std::ranges::any_of(taskProgresses, [](const auto& task) { return task.isLast && task.IsFinished(); });
}

void LKCourseProgressData::Add(const LKCourseExerciseData& exercise, const std::optional<LKCourseTaskData>& endedTask) {
  auto& task = Entry(taskProgresses, &LKCourseTaskProgressData::taskId, exercise.taskId);
  auto& known = Entry(task.exerciseProgresses, &LKCourseExerciseProgressData::exerciseId, exercise.exerciseId);
  const int stars = std::max(exercise.numOfStars, known.numOfStars);
  task.numOfStars += stars - known.numOfStars;
  task.totalTime += exercise.totalTime - known.totalTime;
  task.voiceTime += exercise.voiceTime - known.voiceTime;
  task.isLast = task.isLast || (endedTask && endedTask->isLast);
  known = {.exerciseId = exercise.exerciseId,
           .numOfStars = stars,
           .totalTime = exercise.totalTime,
           .voiceTime = exercise.voiceTime,
           .voiceUrl = exercise.voiceUrl,
           .isLast = exercise.isLast || known.isLast,
           .question = exercise.question};

  int ofTasks = 0;
  for (const LKCourseTaskProgressData& one : taskProgresses) ofTasks += one.numOfStars;
  numOfStars = std::max(numOfStars, ofTasks);  // a page counts the stars of a running task here first
}

}  // namespace LK::Core
