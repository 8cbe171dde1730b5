#pragma once

#include "framework/modules/IZMBaseModuleProxy.h"

namespace Inkleaf {

/// Tells when there is a newer version.
class ZMUpdaterProxy : public ZM::Base::IZMBaseModuleProxy {
 public:
  std::string GetModuleKey() const override { return "ZMUpdater"; }
};
ENGINE_DESCRIBE(ZMUpdaterProxy, (ZM::Base::IZMBaseModuleProxy), ())

}  // namespace Inkleaf
