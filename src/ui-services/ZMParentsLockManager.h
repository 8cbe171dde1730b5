#pragma once

#include "framework/proxies/ZMBaseParentsLockProxyManager.h"

namespace Inkleaf {

/// The gate before what is for grown-ups.
class ZMParentsLockManager : public ZM::Base::IZMBaseParentsLockProxy {
 public:
  void Initialize() override;
};
ENGINE_DESCRIBE(ZMParentsLockManager, (ZM::Base::IZMBaseParentsLockProxy), ())

}  // namespace Inkleaf
