#include "content/catalogue/CourseInfo.h"

#include "content/catalogue/LKDataManager.h"
#include "content/lessons/RemoteContentLoader.h"
#include "engine/drawing/PictureAsset.h"
#include "engine/drawing/VectorPicture.h"

#include <fmt/format.h>

namespace LK::Core {
namespace {

template <class T>
T* At(std::vector<T>& list, int index) {
  return index >= 0 && index < std::ssize(list) ? &list[index] : nullptr;
}

}  // namespace

std::string CourseTaskInfo::ExerciseId(int exerciseIndex) const { return fmt::format("{}E{:02}", id, exerciseIndex); }
bool CourseTaskInfo::IsReport() const { return index + 1 == std::ssize(parentCourseInfo->courseTaskList); }
bool CourseTaskInfo::IsLastTask() const { return index + 2 == std::ssize(parentCourseInfo->courseTaskList); }
CourseTaskInfo* CourseTaskInfo::NextTask() const { return At(parentCourseInfo->courseTaskList, index + 1); }
CourseTaskInfo* CourseTaskInfo::LastTask() const { return At(parentCourseInfo->courseTaskList, index - 1); }

int CourseInfo::TotalStarNum() const {
  int questions = 0;
  for (const CourseTaskInfo& task : courseTaskList) questions += task.quesiontNum;
  return 3 * questions;
}

CourseInfo* CourseInfo::LastCourseInfo() const {
  if (index > 0) return At(parentWeekInfo->courseList, index - 1);
  WeekInfo* before = parentWeekInfo->LastWeekInfo();
  return before ? &before->finalCourseInfo() : nullptr;
}

engine::Task<engine::Asset<engine::VectorPicture>> CourseInfo::LoadSVG(std::string IconPath, bool checkOnDisk) {
  return Inkleaf::RemoteContentLoader::LoadContents<engine::VectorPicture>(std::move(IconPath), checkOnDisk);
}

int WeekInfo::indexInSemester() const {
  for (int i = 0; parentSemesterInfo && i < std::ssize(parentSemesterInfo->weekList); ++i) {
    if (&parentSemesterInfo->weekList[i] == this) return i;
  }
  return -1;
}

WeekInfo* WeekInfo::NextWeekInfo() const {
  if (WeekInfo* next = At(parentSemesterInfo->weekList, indexInSemester() + 1)) return next;
  SemesterInfo* semester = At(LKDataManager::Instance().semesterList, parentSemesterInfo->index + 1);
  return semester ? At(semester->weekList, 0) : nullptr;
}

WeekInfo* WeekInfo::LastWeekInfo() const { return At(parentSemesterInfo->weekList, indexInSemester() - 1); }

}  // namespace LK::Core
