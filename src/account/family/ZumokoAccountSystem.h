#pragma once

#include "account/family/IAccountSystem.h"
#include "account/family/ZMAccountUserData.h"

namespace ZM::Account {

/// The account's own: the record of the signed-in family, whose token lies in the device's credential store.
class ZumokoAccountSystem : public IAccountSystem {
 public:
  explicit ZumokoAccountSystem(ZMAccountUserData& record) : record(record) {}

  /// Finds the token of the last run. Returns false if there is none; while the store is locked, nobody knows.
  bool FindToken();

  bool IsUserLoggedIn() const override { return record.IsUserLogIn; }
  /// A family that signs in has no token from before, so its first one holds for this run in any case.
  bool SetAccountToken(const std::string& newToken) override;
  std::string GetAccountToken() const override { return record.AuthorizationToken; }
  void ClearAccountToken() override;

 private:
  ZMAccountUserData& record;
  bool isStored = false;
};

}  // namespace ZM::Account
