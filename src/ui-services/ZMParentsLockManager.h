#pragma once

#include "framework/proxies/ZMBaseParentsLockProxyManager.h"

namespace Inkleaf {

/// The gate before what is for grown-ups.
class ZMParentsLockManager : public ZM::Base::IZMBaseParentsLockProxy {
 public:
  static constexpr const char* MyCenterAccessPoint = "ZMMyCenterOpenMyCenterButton";

  /// Whether its panel is open and can be seen.
  static bool IsActiveAndVisible() { return false; }

  void Initialize() override;
  /// It has no question to ask yet and lets nobody pass, except into the parents' centre: counting must stay something
  /// that parents can switch off.
  void Show(engine::Callback<bool> outcome, const std::string& accessPoint) override {
    outcome(accessPoint == MyCenterAccessPoint);
  }
};
ENGINE_DESCRIBE(ZMParentsLockManager, (ZM::Base::IZMBaseParentsLockProxy), ())

}  // namespace Inkleaf
