/*
 * When the framework initializes this module, it creates the persistent ZMUpdater, so that
 * ZMUpdater::IsInitialized returns true afterwards, and then reports itself as initialized.
 */
#pragma once

#include "framework/modules/IZMBaseModuleProxy.h"
#include "ui-services/updater/ZMUpdater.h"

namespace Inkleaf {

/// The framework's module that creates ZMUpdater.
class ZMUpdaterProxy : public ZM::Base::IZMBaseModuleProxy {
 public:
  std::string GetModuleKey() const override { return "ZMUpdater"; }
  void Initialize() override {
    ZMUpdater::Instance();
    ReportInitialized();
  }
};
ENGINE_DESCRIBE(ZMUpdaterProxy, (ZM::Base::IZMBaseModuleProxy), ())

}  // namespace Inkleaf
