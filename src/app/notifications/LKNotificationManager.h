#pragma once

#include <functional>

namespace Inkleaf {

/// Reminds the family to learn while the application is in the background, at 12:00 and 20:00. There is no reminder
/// today if the child has finished a lesson today, and none this week if it has finished a week of the course. Next
/// Monday's reminders are always scheduled.
struct LKNotificationManager {
  static void RegisterNotifications();
  static void CancelAllNotifications();

  /// Returns false while the child's progress is unknown, if the family has switched reminders off, and if it gets them
  /// by WeChat.
  static bool CanRegisterNotification();
  /// Called when the current child has finished a lesson.
  static void NoteFinishedLesson();
  /// Schedules the reminders. Monday is day 0.
  static void RegisterLearningNotification(const std::function<bool(int day)>& isLessonDone);
};

}  // namespace Inkleaf
