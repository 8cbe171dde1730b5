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

bool LKCourseTaskProgressData::IsFinished() const {
  return std::ranges::any_of(exerciseProgresses, &LKCourseExerciseProgressData::isLast);
}

const LKCourseTaskProgressData* LKCourseProgressData::FindTask(std::string_view taskId) const {
  const auto found = std::ranges::find(taskProgresses, taskId, &LKCourseTaskProgressData::taskId);
  return found == taskProgresses.end() ? nullptr : &*found;
}

}  // namespace LK::Core
