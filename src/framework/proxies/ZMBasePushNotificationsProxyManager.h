#pragma once

#include "framework/proxies/ZMBaseProxyManager.h"

namespace ZM::Base {

/// A service that sends notifications to the device. This application has none, so nothing is registered or called
/// back.
class IZMBasePushNotificationsProxy : public engine::Owner {
 public:
  engine::Event<const std::string&, const std::string&> OnPushNotificationReceived;  // its key and its data
  engine::Event<const std::string&, const std::string&> OnPushNotificationOpened;

  using Completion = engine::Callback<bool, int>;  // success and a code
  virtual void Initialize() {}
  virtual void RegisterUserForPushNotifications(const std::string& /*userId*/, Completion) {}
  virtual void UnregisterUserForPushNotifications(const std::string& /*userId*/, Completion) {}
};
ENGINE_DESCRIBE(IZMBasePushNotificationsProxy, (engine::Owner), ())

struct ZMBasePushNotificationsProxyManager
    : ZMBaseProxyManager<ZMBasePushNotificationsProxyManager, IZMBasePushNotificationsProxy> {
  static constexpr std::string_view selected = "Selected ZMPushNotificationsProxy: ";
};

}  // namespace ZM::Base
