/*
 * Connects a push service to the application: the service's two events are raised again as the
 * manager's own, and registrations are passed down to the service.
 */
#include "framework/proxies/ZMBasePushNotificationsProxyManager.h"

#include "common/log/ZMLogger.h"
#include "engine/scene/World.h"

namespace ZM::Base {

ZMBasePushNotificationsProxyManager& ZMBasePushNotificationsProxyManager::Instance() {
  return engine::World::Get().Part<ZMBasePushNotificationsProxyManager>();
}

// Uses proxy without a check, so a proxy must already be bound. The lambdas hold this manager, and
// the received key and data are passed on unchanged.
void ZMBasePushNotificationsProxyManager::HandleBound(std::size_t) {
  using Text = const std::string&;
  proxy->OnPushNotificationReceived.Add(this, [this](Text key, Text data) { OnPushNotificationReceived(key, data); });
  proxy->OnPushNotificationOpened.Add(this, [this](Text key, Text data) { OnPushNotificationOpened(key, data); });
  ZMLogger::Log("ZMBasePushNotificationsProxyManager", "Selected ZMPushNotificationsProxy: " + ProxyName());
}

void ZMBasePushNotificationsProxyManager::RegisterUserForPushNotifications(const std::string& userId,
                                                                           Completion onComplete) {
  // Without a proxy the call is dropped and onComplete is never called, so a caller can't rely on
  // an answer.
  if (proxy) proxy->RegisterUserForPushNotifications(userId, std::move(onComplete));
}
void ZMBasePushNotificationsProxyManager::UnregisterUserForPushNotifications(const std::string& userId,
                                                                             Completion onComplete) {
  if (proxy) proxy->UnregisterUserForPushNotifications(userId, std::move(onComplete));
}

}  // namespace ZM::Base
