#include "lesson/runner/practice/ExerciseRecord.h"

#include "content/catalogue/LKDataManager.h"
#include "engine/scene/Time.h"

#include <cmath>

namespace Inkleaf {

::LK::Core::LKCourseExerciseData MakeExerciseRecord(int questionIndex, std::optional<double> startTime) {
  const auto& data = ::LK::Core::LKDataManager::Instance();
  ::LK::Core::LKCourseExerciseData record;
  record.courseId = data.currentCourseInfo->id;
  record.taskId = data.currentCourseTaskInfo->id;
  record.exerciseId = data.currentCourseTaskInfo->ExerciseId(questionIndex);
  record.index = questionIndex;
  record.isLast = questionIndex + 1 >= data.currentCourseTaskInfo->uploadDataNumber;
  record.totalTime = startTime ? static_cast<int>(std::ceil(engine::Time::UnscaledNow() - *startTime)) : 0;
  record.interactiveTimes = 1;
  return record;
}

void PassOverQuestion() {
  auto& data = ::LK::Core::LKDataManager::Instance();
  const int index = data.CurrentQuestionIndex();
  data.QuestionIndexMoveNext();
  const auto& task = data.currentCourseTaskInfo;
  if (!data.currentCourseInfo || !task || index + 1 != task->uploadDataNumber) return;
  ::LK::Core::LKProgressDataManager::UploadCourseExerciseData(MakeExerciseRecord(index, {}));
}

}  // namespace Inkleaf
