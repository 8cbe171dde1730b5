#pragma once

#include "framework/modules/IZMBaseModuleProxy.h"

namespace ZM::Base {

/// A module that belongs to the game. It has no record in the runtime data: it is always enabled, and comes last.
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
