#include "content/catalogue/CoursePosition.h"

#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKGameUnlocker.h"

namespace LK::Core {

std::optional<std::string> CoursePosition::CourseId() const {
  const auto& course = LKDataManager::Instance().currentCourseInfo;
  return course ? std::optional(course->id) : std::nullopt;
}

std::optional<std::string> CoursePosition::TaskId() const {
  const auto& task = LKDataManager::Instance().currentCourseTaskInfo;
  return task ? std::optional(task->id) : std::nullopt;
}

bool CoursePosition::IsReportTask() const {
  const auto& task = LKDataManager::Instance().currentCourseTaskInfo;
  return task && task->IsReport();
}

int CoursePosition::QuestionIndex() const { return LKDataManager::Instance().CurrentQuestionIndex(); }

bool CoursePosition::IsFirstCourseFinished(int semesterIndex) const {
  for (const CourseInfo* course : LKDataManager::Instance().AllCourseInfo()) {
    if (course->parentWeekInfo->parentSemesterInfo->index == semesterIndex) {
      return LKGameUnlocker::IsCourseFinished(*course);
    }
  }
  return false;
}

}  // namespace LK::Core
