#pragma once

#include "account/family/IAccountSystem.h"
#include "account/family/ZMAccountUserData.h"

namespace ZM::Account {

/// The account's own storage: the record of the signed-in family, with the token in the device's credential store.
class ZumokoAccountSystem : public IAccountSystem {
 public:
  explicit ZumokoAccountSystem(ZMAccountUserData& record) : record(record) {}

  /// Reads the token of the last run. Returns false only if there is certainly none. While the credential store is
  /// locked it returns true, but the token is still empty.
  bool FindToken();

  bool IsUserLoggedIn() const override { return record.IsUserLogIn; }
  /// A family's first token is used in this run even if it can't be stored.
  bool SetAccountToken(const std::string& newToken) override;
  std::string GetAccountToken() const override { return record.AuthorizationToken; }
  void ClearAccountToken() override;

 private:
  ZMAccountUserData& record;
  bool isStored = false;
};

}  // namespace ZM::Account
