#pragma once

#include "account/family/QDSAccountSystem.h"
#include "account/family/ZMAccountData.h"
#include "account/family/ZumokoAccountSystem.h"

namespace ZM::Account {

/// Chooses who keeps the token: for an account with a phone number the carrier's SDK, where the build has it; for all
/// others the account itself.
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
  /// The SDK keeps nothing before its first sign-in, and may lose its own.
  const IAccountSystem& GetAccountSystem(ZMAccountData::LoginTypes loginType) const;
  bool IsUserLoggedIn(ZMAccountData::LoginTypes loginType) const;
  std::string GetAccountToken(ZMAccountData::LoginTypes loginType) const;
  /// Finds the token that the last run has left. False if there is none.
  bool FindToken() { return zumoko.FindToken(); }
  /// Gives it to both. The SDK keeps the one that it has, which the backend accepts until the new one is used.
  [[nodiscard]] bool SetToken(const std::string& newToken);
  /// After a refusal: false if the account itself has no other token. The SDK's may be an old one.
  bool TryOwnToken();
  void ClearToken();

  bool IsOneClickLoginEligible() const;
  bool HasOneClickLoginPhoneInfo() const;
  bool& IsAllowedToFetchOneClickLoginPhoneInfo();
  /// Calls back when the carrier has been asked for this device's number, and at once where nobody is asked.
  void CheckOneClickLoginEligibility(engine::Callback<> onOneClickLoginEligibilityChecked);

 private:
  ZumokoAccountSystem zumoko;
  QDSAccountSystem qds;
};

}  // namespace ZM::Account
