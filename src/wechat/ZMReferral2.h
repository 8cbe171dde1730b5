#pragma once

#include "framework/modules/IZMBaseModuleProxy.h"

namespace Inkleaf {

/// Families who invite others.
class ZMReferral2 : public ZM::Base::IZMBaseModuleProxy {
 public:
  // It has no page yet.
  static bool IsReferralEnabled() { return false; }
  static void OpenReferralPage(const std::string& /*accessPoint*/) {}

  std::string GetModuleKey() const override { return "ZMReferral2"; }
};
ENGINE_DESCRIBE(ZMReferral2, (ZM::Base::IZMBaseModuleProxy), ())

}  // namespace Inkleaf
