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
  /// Of the current course.
  static bool IsCourseTaskFinished(const CourseTaskInfo& courseTaskInfo);
  /// -1 where nothing is known of it.
  static int GetCourseStar(const CourseInfo& courseInfo);
  /// "null" if there is none.
  static std::string GetLatestFinishedCourseID();
  /// The last one in which the child has finished a day, in the semester where it goes on. Null before its first.
  static const WeekInfo* LatestWeek();
  static bool IsLatestWeekFinised();
  /// Or the whole week. From 4 on, the index means the fifth day.
  static bool IsLatestWeeksCourseFinished(int courseIndex);
  /// Whether the child has finished all that there is for it.
  static bool IsSemesterFinished();
  static Inkleaf::LKGlobalHelper::AgeLevel GetAgeLevel();
};

}  // namespace LK::Core
