#pragma once

#include "engine/native/Notifications.h"

#include <map>

namespace Inkleaf {

/// Schedules notifications on the device. Each has an id, with which it can be replaced or cancelled, also after a
/// restart.
class LocalNotificationManager {
 public:
  static LocalNotificationManager& Instance();
  LocalNotificationManager();

  /// Adds a notification, which ScheduleLocalNotification passes to the device.
  void RegisterLocalNotification(std::string notificationID, engine::Notification notification);
  /// Each badge shows the sum of its own number and those of earlier notifications.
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
