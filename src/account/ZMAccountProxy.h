#pragma once

#include "framework/modules/IZMBaseModuleProxy.h"

namespace ZM::Account {

/// The family's account.
class ZMAccountProxy : public ZM::Base::IZMBaseModuleProxy {
 public:
  std::string GetModuleKey() const override { return "ZMAccount"; }
};
ENGINE_DESCRIBE(ZMAccountProxy, (ZM::Base::IZMBaseModuleProxy), ())

}  // namespace ZM::Account
