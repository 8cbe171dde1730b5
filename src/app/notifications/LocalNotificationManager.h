#pragma once

#include "engine/native/Notifications.h"

#include <map>

namespace Inkleaf {

/// Hands reminders to the device under names, so that they can be replaced and cancelled, in a later run too.
class LocalNotificationManager {
 public:
  static LocalNotificationManager& Instance();
  LocalNotificationManager();

  /// Collects it for ScheduleLocalNotification.
  void RegisterLocalNotification(std::string notificationID, engine::Notification notification);
  /// Their badges add up in the order of their times.
  void ScheduleLocalNotification();
  void CancelNotification(const std::string& notificationID);
  void CancelAllNotification();

  bool IsDeliveredNotification(const std::string& notificationID) const;
  bool IsScheduledNotification(const std::string& notificationID) const;
  static std::string IsOpenedAppWithNotification() { return engine::Notifications::OpenedWith(); }

 private:
  using Numbers = std::map<std::string, std::int64_t>;
  void Save() const;

  Numbers deliverTimes;  // in seconds since 1970
  Numbers deviceIDs;
  std::vector<std::pair<std::string, engine::Notification>> pending;
};

}  // namespace Inkleaf
