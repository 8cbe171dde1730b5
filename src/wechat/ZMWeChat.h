#pragma once

#include "framework/modules/IZMBaseModuleProxy.h"

#include <optional>

namespace ZM::WeChat {

/// Sharing and signing in with WeChat.
class ZMWeChat : public ZM::Base::IZMBaseModuleProxy {
 public:
  /// What WeChat has opened the application with, once. On a desktop it opens none.
  static std::optional<std::string> TryGetNewWeChatLaunchAppData() { return std::nullopt; }

  struct MiniProgramConfig {
    std::string tag, id, path;
  };
  // Nor is it installed there.
  static bool IsWeChatAppInstalled() { return false; }
  static std::vector<MiniProgramConfig> GetMiniProgramConfigs() { return {}; }
  static void OpenWeChatMiniProgram(const std::string& /*id*/, const std::string& /*path*/) {}

  std::string GetModuleKey() const override { return "ZMWeChat"; }
};
ENGINE_DESCRIBE(ZMWeChat, (ZM::Base::IZMBaseModuleProxy), ())

}  // namespace ZM::WeChat
