#pragma once

#include <map>
#include <string>

/// Notifications on a platform that has none: these functions do nothing. LKNotificationManager shows the reminders to
/// learn.
namespace ZM::Common::LocalNotification {

enum class NotificationTopicType { General, News, Alert, Tip, Reminder };
enum class TimeType { None, Seconds, Minutes, Hours, Days };
using Info = std::map<std::string, std::string>;

inline std::string GetNotificationMessage(NotificationTopicType, const std::string&) { return {}; }
inline std::string GetNotificationInfo(NotificationTopicType, const std::string&, const Info&) { return {}; }
inline void RegisterForNotifications() {}
inline void CancelNotification(NotificationTopicType, const std::string&) {}
inline void CancelNotificationsOfType(NotificationTopicType) {}
inline void CancelAllNotifications() {}
inline void RegisterLocalNotification(NotificationTopicType, const std::string&, TimeType, int, const std::string&,
                                      const Info&) {}

}  // namespace ZM::Common::LocalNotification
