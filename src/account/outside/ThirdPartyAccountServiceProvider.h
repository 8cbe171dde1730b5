#pragma once

#include "engine/base/Event.h"
#include "engine/routine/Routine.h"

#include <string>

namespace ZM::Account {

struct AccountServiceProviderId {
  static constexpr const char *Huawei = "Huawei", *Xiaomi = "Xiaomi";
};

/// Signs in with the account of the phone's maker.
class ThirdPartyAccountServiceProvider : public engine::Owner {
 public:
  static constexpr double LoginTimeOut = 5;  // seconds of real time

  /// Raised with the maker's proof of the sign-in, in the form that the account's backend expects. It is empty if the
  /// parent refuses, or if the maker takes too long; in that case a late answer raises the event again.
  engine::Event<const std::string&> OnLoginComplete;

  explicit ThirdPartyAccountServiceProvider(std::string id) : providerId(std::move(id)) {}
  const std::string& ProviderId() const { return providerId; }

  virtual void Initialize() = 0;
  void TryLogIn();
  virtual void LogOut() {}
  virtual void RevokeAccountAccess() {}

 protected:
  virtual void SignIn() = 0;
  virtual void CancelSignIn() {}
  void HandleOnAccountSignIn(const std::string& result, bool isSuccessful);

 private:
  std::string providerId;
  engine::RoutineHandle timeOut;
};

class HuaweiAccountServiceProvider : public ThirdPartyAccountServiceProvider {
 public:
  HuaweiAccountServiceProvider() : ThirdPartyAccountServiceProvider(AccountServiceProviderId::Huawei) {}
  void Initialize() override;
  void LogOut() override;
  void RevokeAccountAccess() override;

 protected:
  void SignIn() override;
  void CancelSignIn() override;
};

class XiaomiAccountServiceProvider : public ThirdPartyAccountServiceProvider {
 public:
  XiaomiAccountServiceProvider() : ThirdPartyAccountServiceProvider(AccountServiceProviderId::Xiaomi) {}
  void Initialize() override;

 protected:
  void SignIn() override;
};

}  // namespace ZM::Account
