#pragma once

#include "framework/modules/IZMBaseModuleProxy.h"

#include <optional>

namespace ZM::WeChat {

/// Sharing and signing in with WeChat.
class ZMWeChat : public ZM::Base::IZMBaseModuleProxy {
 public:
  /// What WeChat has opened the application with, once. On a desktop it opens none.
  static std::optional<std::string> TryGetNewWeChatLaunchAppData() { return std::nullopt; }

  std::string GetModuleKey() const override { return "ZMWeChat"; }
};
ENGINE_DESCRIBE(ZMWeChat, (ZM::Base::IZMBaseModuleProxy), ())

}  // namespace ZM::WeChat
