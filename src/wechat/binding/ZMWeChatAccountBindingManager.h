#pragma once

#include "engine/base/Owner.h"
#include "wechat/sdk/ZMWeChatSDKManager.h"

#include <string>

namespace ZM::WeChat {

/// Answers the account when it wants to link a family with WeChat: see framework/events/BindingEvents.h.
class ZMWeChatAccountBindingManager : public engine::Owner {
 public:
  explicit ZMWeChatAccountBindingManager(ZMWeChatSDKManager& sdk) : sdkManager(sdk) {}

  /// How often to ask whether a shown code was scanned, and how many seconds apart.
  void Initialize(int boundCheckTimes, int boundCheckInterval);
  /// The parent has cancelled or refused the sign-in in WeChat.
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
