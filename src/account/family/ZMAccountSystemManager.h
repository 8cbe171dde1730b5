#pragma once

#include "account/family/QDSAccountSystem.h"
#include "account/family/ZMAccountData.h"
#include "account/family/ZumokoAccountSystem.h"

namespace ZM::Account {

/// Chooses the storage whose token is used: the carrier's SDK for accounts with a phone number, if the build has the
/// SDK; otherwise the account's own.
class ZMAccountSystemManager {
 public:
  explicit ZMAccountSystemManager(ZMAccountUserData& record) : zumoko(record) {}
  static ZMAccountSystemManager& Instance();

  /// Whether this build has the carrier's SDK at all, and there is one for the device.
  static bool IsQdsEnabled();
  /// Whether it signs in here. An editor has no phone, so there the account's backend does.
  static bool IsCarrierAsked();
  void Initialize();

  static bool IsAllowedForQDS(ZMAccountData::LoginTypes loginType);
  /// Returns the storage that has the token. The SDK has none before its first sign-in, and may lose it.
  const IAccountSystem& GetAccountSystem(ZMAccountData::LoginTypes loginType) const;
  bool IsUserLoggedIn(ZMAccountData::LoginTypes loginType) const;
  std::string GetAccountToken(ZMAccountData::LoginTypes loginType) const;
  /// Reads the token of the last run. Returns false only if there is certainly none: see ZumokoAccountSystem.
  bool FindToken() { return zumoko.FindToken(); }
  /// Passes the token to both storages. If the SDK has a token already, it keeps that one; the backend accepts it until
  /// the new one is used.
  [[nodiscard]] bool SetToken(const std::string& newToken);
  /// After a refusal: false if the account itself has no other token. The SDK's may be an old one.
  bool TryOwnToken();
  void ClearToken();

  bool IsOneClickLoginEligible() const;
  bool HasOneClickLoginPhoneInfo() const;
  bool& IsAllowedToFetchOneClickLoginPhoneInfo();
  /// Calls back when the carrier has been asked for this device's number, or immediately if it isn't asked.
  void CheckOneClickLoginEligibility(engine::Callback<> onOneClickLoginEligibilityChecked);

 private:
  ZumokoAccountSystem zumoko;
  QDSAccountSystem qds;
};

}  // namespace ZM::Account
