#pragma once

#include "framework/proxies/ZMBaseProxyManager.h"

#include <string>

namespace ZM::Base {

/// A service that sends notifications to the device. This application has none.
class IZMBasePushNotificationsProxy : public engine::Owner {
 public:
  using Notification = engine::Event<const std::string&, const std::string&>;  // its key and its data
  using Completion = engine::Callback<bool, int>;                              // success and a code

  Notification OnPushNotificationReceived;
  Notification OnPushNotificationOpened;

  virtual void RegisterUserForPushNotifications(const std::string& userId, Completion onComplete) = 0;
  virtual void UnregisterUserForPushNotifications(const std::string& userId, Completion onComplete) = 0;
};
ENGINE_DESCRIBE(IZMBasePushNotificationsProxy, (engine::Owner), ())

class ZMBasePushNotificationsProxyManager : public ZMBaseProxyManager<IZMBasePushNotificationsProxy> {
 public:
  using Completion = IZMBasePushNotificationsProxy::Completion;
  static ZMBasePushNotificationsProxyManager& Instance();

  IZMBasePushNotificationsProxy::Notification OnPushNotificationReceived;
  IZMBasePushNotificationsProxy::Notification OnPushNotificationOpened;

  // Without a service nothing happens, and nobody is called back.
  void RegisterUserForPushNotifications(const std::string& userId, Completion onComplete);
  void UnregisterUserForPushNotifications(const std::string& userId, Completion onComplete);

 private:
  void HandleBound(std::size_t found) override;
};

}  // namespace ZM::Base
