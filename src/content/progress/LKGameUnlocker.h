#pragma once

#include "content/catalogue/CourseInfo.h"
#include "content/progress/ProgressRecords.h"
#include "content/settings/LKGlobalHelper.h"

namespace LK::Core {

/// The child's progress in the course.
struct LKGameUnlocker {
  /// Fetches the stars and the next course. False if one of them couldn't be fetched.
  static void UpdateKidProgressData(engine::Callback<bool> callback);
  static bool HasProgressData();
  static void ClearCachedProgressData();
  /// Sorted by course; empty until it has been fetched.
  static const std::vector<ResponseCourseStarInfo>& CourseStarInfoList();
  static const std::string& TargetCourseId();
  static void SetTargetCourseId(std::string courseId);

  static CourseInfo* GetCourseInfoById(std::string_view courseId);
  static bool IsCourseFinished(const CourseInfo& courseInfo);
  static bool IsWeekFinished(const WeekInfo& weekInfo) { return IsCourseFinished(weekInfo.finalCourseInfo()); }
  /// For tasks of the current course.
  static bool IsCourseTaskFinished(const CourseTaskInfo& courseTaskInfo);
  /// Returns -1 if nothing is known about the course.
  static int GetCourseStar(const CourseInfo& courseInfo);
  /// "null" if there is none.
  static std::string GetLatestFinishedCourseID();
  /// The last week in which the child has finished a day, in the semester where it continues. Null if it hasn't
  /// finished any day.
  static const WeekInfo* LatestWeek();
  static bool IsLatestWeekFinised();
  /// Whether this day of the latest week is finished, or the whole week. An index above 4 means the fifth day.
  static bool IsLatestWeeksCourseFinished(int courseIndex);
  /// Whether the child has finished all courses that exist for it.
  static bool IsSemesterFinished();
  static Inkleaf::LKGlobalHelper::AgeLevel GetAgeLevel();
};

}  // namespace LK::Core
