#pragma once

#include "framework/modules/IZMBaseModuleProxy.h"

namespace ZM::Base {

/// A module of the game's own. The runtime data has no record for it: it is always enabled, and comes last.
class ZMBaseGameProxy : public IZMBaseModuleProxy {
 public:
  bool IsModuleOnScreen() const override { return isModuleOnScreen; }
  void SetProxyOnScreen() { SetOnScreen(true); }
  void SetProxyOffScreen() { SetOnScreen(false); }

 private:
  void SetOnScreen(bool on);
  bool isModuleOnScreen = false;
};
ENGINE_DESCRIBE(ZMBaseGameProxy, (IZMBaseModuleProxy), ())

}  // namespace ZM::Base
