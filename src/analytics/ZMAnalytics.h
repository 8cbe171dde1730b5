#pragma once

#include "framework/modules/IZMBaseModuleProxy.h"

namespace Inkleaf {

/// Counts what is done in the application.
class ZMAnalytics : public ZM::Base::IZMBaseModuleProxy {
 public:
  std::string GetModuleKey() const override { return "ZMAnalytics"; }
};
ENGINE_DESCRIBE(ZMAnalytics, (ZM::Base::IZMBaseModuleProxy), ())

}  // namespace Inkleaf
