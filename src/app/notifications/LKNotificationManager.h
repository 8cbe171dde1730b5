#pragma once

#include <functional>

namespace Inkleaf {

/// While the application is in the background, reminds the family at noon and at eight: on each day of this week whose
/// lesson isn't done, and next Monday.
struct LKNotificationManager {
  static void RegisterNotifications();
  static void CancelAllNotifications();

  /// Once the progress is known, and not for those whom WeChat reminds.
  static bool CanRegisterNotification();
  /// Days count from Monday, which is 0.
  static void RegisterLearningNotification(const std::function<bool(int day)>& isLessonDone);
};

}  // namespace Inkleaf
