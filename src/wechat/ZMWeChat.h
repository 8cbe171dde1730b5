#pragma once

#include "framework/modules/IZMBaseModuleProxy.h"

namespace ZM::WeChat {

/// Sharing and signing in with WeChat.
class ZMWeChat : public ZM::Base::IZMBaseModuleProxy {
 public:
  std::string GetModuleKey() const override { return "ZMWeChat"; }
};
ENGINE_DESCRIBE(ZMWeChat, (ZM::Base::IZMBaseModuleProxy), ())

}  // namespace ZM::WeChat
