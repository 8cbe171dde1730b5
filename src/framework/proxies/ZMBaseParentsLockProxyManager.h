#pragma once

#include "framework/proxies/ZMBaseProxyManager.h"

namespace ZM::Base {

/// The lock before pages for parents.
class IZMBaseParentsLockProxy : public engine::Owner {
 public:
  virtual void Initialize() {}
  /// Calls back once, with true if a grown-up has opened the lock. Without the lock's module the result is false.
  virtual void Show(engine::Callback<bool> outcome, const std::string& /*accessPoint*/ = {}) { outcome(false); }
};
ENGINE_DESCRIBE(IZMBaseParentsLockProxy, (engine::Owner), ())

struct ZMBaseParentsLockProxyManager : ZMBaseProxyManager<ZMBaseParentsLockProxyManager, IZMBaseParentsLockProxy> {};

}  // namespace ZM::Base
