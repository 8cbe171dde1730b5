#pragma once

#include "framework/proxies/IZMBaseParentsLock.h"

namespace Inkleaf {

/// The gate before what is for grown-ups.
class ZMParentsLockManager : public ZM::Base::IZMBaseParentsLock {
 public:
  void Initialize() override;
};
ENGINE_DESCRIBE(ZMParentsLockManager, (ZM::Base::IZMBaseParentsLock), ())

}  // namespace Inkleaf
