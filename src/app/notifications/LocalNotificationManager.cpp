#include "app/notifications/LocalNotificationManager.h"

#include "common/log/LKLogger.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"

#include <boost/json.hpp>

#include <algorithm>

namespace Inkleaf {
namespace {

namespace json = boost::json;
using engine::Notifications;
using engine::Preferences;

constexpr auto kTimesKey = "localNotificationDeliverTime", kIDsKey = "localNotificationAndroidNotificationID";
constexpr auto kChannel = "LKLocalNotification";

std::int64_t Seconds(engine::WallClock::Moment moment) { return std::chrono::system_clock::to_time_t(moment); }

std::map<std::string, std::int64_t> Load(const char* key) {
  try {
    return json::value_to<std::map<std::string, std::int64_t>>(json::parse(Preferences::Text(key, "{}")));
  } catch (const std::exception& error) {
    LKLogger::LogError(fmt::format("{} can't be read: {}", key, error.what()));
    return {};
  }
}

}  // namespace

LocalNotificationManager& LocalNotificationManager::Instance() {
  return engine::World::Get().Part<LocalNotificationManager>();
}

LocalNotificationManager::LocalNotificationManager() : deliverTimes(Load(kTimesKey)), deviceIDs(Load(kIDsKey)) {
  if (!Notifications::HasChannel(kChannel)) Notifications::AddChannel({kChannel, kChannel, kChannel});
}

void LocalNotificationManager::Save() const {
  Preferences::SetText(kTimesKey, json::serialize(json::value_from(deliverTimes)));
  Preferences::SetText(kIDsKey, json::serialize(json::value_from(deviceIDs)));
}

void LocalNotificationManager::RegisterLocalNotification(std::string notificationID,
                                                         engine::Notification notification) {
  pending.emplace_back(std::move(notificationID), std::move(notification));
}

void LocalNotificationManager::ScheduleLocalNotification() {
  std::ranges::stable_sort(pending, {}, [](const auto& one) { return one.second.when; });
  int count = 0;
  for (auto& [id, notification] : std::exchange(pending, {})) {
    CancelNotification(id);
    notification.badge = count += notification.badge;
    deliverTimes[id] = Seconds(notification.when);
    deviceIDs[id] = Notifications::Schedule(kChannel, std::move(notification));
  }
  Save();
}

void LocalNotificationManager::CancelNotification(const std::string& notificationID) {
  const auto sent = deviceIDs.extract(notificationID);
  if (!sent) return;
  Notifications::Cancel(static_cast<int>(sent.mapped()));
  Save();
}

void LocalNotificationManager::CancelAllNotification() {
  Notifications::CancelAll();
  deviceIDs.clear();
  pending.clear();
  Save();
}

bool LocalNotificationManager::IsDeliveredNotification(const std::string& notificationID) const {
  return deliverTimes.contains(notificationID) && !IsScheduledNotification(notificationID);
}

bool LocalNotificationManager::IsScheduledNotification(const std::string& notificationID) const {
  const auto found = deliverTimes.find(notificationID);
  return found != deliverTimes.end() && found->second > Seconds(engine::WallClock::Now());
}

}  // namespace Inkleaf
