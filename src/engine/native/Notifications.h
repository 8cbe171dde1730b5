#pragma once

#include "engine/run/WallClock.h"

#include <string>
#include <vector>

namespace engine {

/// A reminder that the device shows at a given moment.
struct Notification {
  std::string title, text;
  WallClock::Moment when;
  int badge = 0;
  std::string smallIcon{}, largeIcon{};
  std::string data{};  // passed to the application when the user opens the notification
};

/// The device's own schedule of reminders. The desktop shows them as long as the application runs.
struct Notifications {
  struct Channel {
    std::string id, name, description;
  };
  static void AddChannel(Channel channel);
  static bool HasChannel(const std::string& id);

  /// Returns the number for Cancel. If the channel wasn't added, schedules nothing and returns 0.
  static int Schedule(const std::string& channel, Notification notification);
  static void Cancel(int id);
  static void CancelAll();
  /// The scheduled notifications, the earliest first.
  static std::vector<Notification> Scheduled();

  /// The data of the notification that opened the application. Always empty on a desktop.
  static std::string OpenedWith() { return {}; }
};

}  // namespace engine
