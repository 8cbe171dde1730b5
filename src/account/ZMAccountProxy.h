#pragma once

#include "framework/modules/IServiceImplementer.h"
#include "framework/modules/IZMBaseModuleProxy.h"

namespace ZM::Account {

/// The family's account as a module of the framework, with a button in the parents' centre.
class ZMAccountProxy : public Base::IZMBaseModuleProxy, public Base::IServiceImplementer {
 public:
  std::string GetModuleKey() const override { return "ZMAccount"; }
  void Initialize() override;
  void Launch() override;

  bool IsModuleOnScreen() const override;
  bool IsModuleInTheBackground() const override { return isInBackground; }
  bool TryMoveModuleToScreen() override;
  bool TryMoveModuleToBackground() override;

  std::string ServiceName() const override { return "ZMAccount"; }
  int ServiceOrder() const override { return 30; }

 private:
  void HandleConnectedOnline();
  void TryLoadAccountService();

  bool isInitialized = false, isLaunched = false, isInBackground = false;
  bool canLoadAccountService = false, accountServiceLoaded = false;
};
ENGINE_DESCRIBE(ZMAccountProxy, (Base::IZMBaseModuleProxy), ())

}  // namespace ZM::Account
