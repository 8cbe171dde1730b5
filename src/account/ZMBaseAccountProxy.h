#pragma once

#include "account/family/ZMAccountManager.h"
#include "framework/proxies/ZMBaseAccountProxyManager.h"

namespace ZM::Account {

/// The account as the framework and the other modules see it.
class ZMBaseAccountProxy : public Base::Account::IZMBaseAccountProxy {
 public:
  ZMBaseAccountProxy();

  bool IsUserLoggedIn() const override { return manager.IsUserLoggedIn(); }
  bool HasInitialUserData() const override { return IsUserLoggedIn(); }
  std::string GetAccountUserID() const override { return manager.Profile().id; }
  std::string GetAccountToken() const override { return manager.GetAccountToken(); }
  std::string GetUserAccountType() const override;
  int GetUserAccountTypeInt() const override;
  void LogOutUser() override { manager.LogOut(); }

 private:
  ZMAccountManager& manager = ZMAccountManager::Instance();
};
ENGINE_DESCRIBE(ZMBaseAccountProxy, (Base::Account::IZMBaseAccountProxy), ())

}  // namespace ZM::Account
