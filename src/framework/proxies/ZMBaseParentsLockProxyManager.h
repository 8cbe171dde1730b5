#pragma once

#include "framework/proxies/ZMBaseProxyManager.h"

namespace ZM::Base {

/// The gate before what is for grown-ups.
class IZMBaseParentsLockProxy : public engine::Owner {
 public:
  virtual void Initialize() {}
};
ENGINE_DESCRIBE(IZMBaseParentsLockProxy, (engine::Owner), ())

struct ZMBaseParentsLockProxyManager : ZMBaseProxyManager<ZMBaseParentsLockProxyManager, IZMBaseParentsLockProxy> {};

}  // namespace ZM::Base
