#pragma once

#include "framework/proxies/ZMBaseParentsLockProxyManager.h"

namespace Inkleaf {

/// The gate before what is for grown-ups.
class ZMParentsLockManager : public ZM::Base::IZMBaseParentsLockProxy {
 public:
  /// Whether its panel is open and can be seen.
  static bool IsActiveAndVisible() { return false; }

  void Initialize() override;
};
ENGINE_DESCRIBE(ZMParentsLockManager, (ZM::Base::IZMBaseParentsLockProxy), ())

}  // namespace Inkleaf
