#pragma once

#include "framework/proxies/ZMBaseAccountProxyManager.h"

namespace ZM::Account {

/// The account as the framework and the other modules see it.
class ZMBaseAccountProxy : public Base::Account::IZMBaseAccountProxy {
 public:
  void Initialize() override;

  bool IsAccountEnabled() const override;
  bool IsAccountModuleOnline() const override;
  bool IsUserLoggedIn() const override;
  bool HasInitialUserData() const override;
  std::string GetAccountUserID() const override;
  std::string GetAccountToken() const override;
  std::string GetUserAccountType() const override;
  int GetUserAccountTypeInt() const override;

  void OpenAccountModule(const std::string& accessPoint, Options options) override;
  void PlayLoginGuidance(bool isLocalized, int specificLanguage) override;
  bool IsOneClickLoginEligible() const override;
  void LoginWithToken(const std::string& token, Base::ZMBaseRegion region,
                      engine::Callback<bool, int> loginCallback) override;
  void LogOutUser() override;
  void RefreshAccountData() override;

  ReferralUrls GetReferralUrlsForUser() const override;
  bool IsUserEligibleForMonthlySharing() const override;
  SocialBinding IsUserBoundToWeChat() const override;
  SocialBinding IsUserBoundToWeCorp() const override;
  SocialBinding IsUserBoundToSCRMWeCorp() const override;
  void TryOpenWeChatBinding() override;
  void TryUnbindWeChat() override;
  void TryToFetchQrCodeWebUrl(const std::string& channel, engine::Callback<const std::string&> callback) override;

 protected:
  std::string GetUserData() const override;
};
ENGINE_DESCRIBE(ZMBaseAccountProxy, (Base::Account::IZMBaseAccountProxy), ())

}  // namespace ZM::Account
