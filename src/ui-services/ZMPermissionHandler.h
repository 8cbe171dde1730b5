#pragma once

#include "framework/modules/IZMBaseModuleProxy.h"

namespace Inkleaf {

/// Asks for what the device allows only with the user's consent.
class ZMPermissionHandler : public ZM::Base::IZMBaseModuleProxy {
 public:
  std::string GetModuleKey() const override { return "ZMPermissions"; }
};
ENGINE_DESCRIBE(ZMPermissionHandler, (ZM::Base::IZMBaseModuleProxy), ())

}  // namespace Inkleaf
