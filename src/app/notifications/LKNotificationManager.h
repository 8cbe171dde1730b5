#pragma once

#include <functional>

namespace Inkleaf {

/// While the application is in the background, reminds the family at noon and at eight: today until the child has
/// finished a lesson, on the other days until it has finished a week of the course, and next Monday.
struct LKNotificationManager {
  static void RegisterNotifications();
  static void CancelAllNotifications();

  /// Once the progress is known, and not for families who have switched them off or whom WeChat reminds.
  static bool CanRegisterNotification();
  /// The child who plays has finished one.
  static void NoteFinishedLesson();
  /// Days count from Monday, which is 0.
  static void RegisterLearningNotification(const std::function<bool(int day)>& isLessonDone);
};

}  // namespace Inkleaf
