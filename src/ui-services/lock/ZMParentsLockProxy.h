#pragma once

#include "framework/proxies/ZMBaseParentsLockProxyManager.h"
#include "ui-services/lock/ZMParentsLockManager.h"

namespace Inkleaf {

/// Lets the framework, which is in a lower layer, show the lock.
struct ZMParentsLockProxy : ZM::Base::IZMBaseParentsLockProxy {
  void Initialize() override { ZMParentsLockManager::Instance().Initialize(); }
  void Show(engine::Callback<bool> outcome, const std::string& accessPoint) override {
    ZMParentsLockManager::Show(Bind(this, [outcome](bool passed) { outcome(passed); }), accessPoint);
  }
};
ENGINE_DESCRIBE(ZMParentsLockProxy, (ZM::Base::IZMBaseParentsLockProxy), ())

}  // namespace Inkleaf
