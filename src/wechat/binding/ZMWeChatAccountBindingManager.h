#pragma once

#include "engine/base/Owner.h"
#include "wechat/sdk/ZMWeChatSDKManager.h"

#include <string>

namespace ZM::WeChat {

/// Handles the account module's requests to link a family with WeChat: see framework/events/BindingEvents.h.
class ZMWeChatAccountBindingManager : public engine::Owner {
 public:
  explicit ZMWeChatAccountBindingManager(ZMWeChatSDKManager& sdk) : sdkManager(sdk) {}

  /// Sets how often to check whether a displayed code was scanned, and the seconds between the checks.
  void Initialize(int boundCheckTimes, int boundCheckInterval);
  /// Call this if the parent has cancelled or refused the sign-in in WeChat.
  void AccountBindingCanceled();

 private:
  void RequestStatus(const std::string& token);
  void RequestBinding(const std::string& token);
  void BindWithCode(const std::string& code, const std::string& token);
  void RequestUnbinding(const std::string& token);
  void RequestTempQRCode(const std::string& token);

  ZMWeChatSDKManager& sdkManager;
  int checkTimes = 0, checkInterval = 0;
};

}  // namespace ZM::WeChat
