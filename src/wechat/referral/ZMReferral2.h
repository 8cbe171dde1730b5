#pragma once

#include "framework/modules/IServiceImplementer.h"
#include "framework/modules/IZMBaseModuleProxy.h"
#include "wechat/referral/ZMReferralWebViewController.h"

#include <optional>

namespace Inkleaf {

/// The module's record in the backend's configuration.
struct ZMReferralCMSData {
  bool referralEnabled = false;
  std::string defaultReferralUrl;  // while nobody is signed in
  std::string monthlySharingUrl;
  std::string cmsDataVersion;
};
ENGINE_DESCRIBE(ZMReferralCMSData, (), (referralEnabled, defaultReferralUrl, monthlySharingUrl, cmsDataVersion))

/// Lets families invite others. There is a page for inviting, and a page with rewards, which a push notification opens.
class ZMReferral2 : public ZM::Base::IZMBaseModuleProxy, public ZM::Base::IServiceImplementer {
 public:
  /// Before the framework has initialised the module, this returns a disabled instance.
  static ZMReferral2& Instance();

  engine::Event<> OnReferralEnabled;
  engine::Event<bool> OnUserRewardsPageShowingStatusChanged;

  bool IsReferralEnabled() const { return isReferralEnabled; }
  void OpenReferralPage(const std::string& accessPoint, const engine::WebFields& extraParameters = {});
  /// Returns null if the backend has provided no such page.
  std::optional<std::string> TryGetReferralMonthlySharingUrl() const;

  /// Removes the button until the parents' centre is loaded again.
  void RemoveMyCenterButton();

  std::string GetModuleKey() const override { return "ZMReferral2"; }
  void Initialize() override;
  bool IsModuleOnScreen() const override { return webViewController.IsShowingReferralPage(); }
  std::string ServiceName() const override { return "ZMReferral2"; }
  int ServiceOrder() const override { return 40; }

 private:
  void ListenToWebView();
  void HandleBackendData(const std::string& json);
  void TryEnableReferral();
  void TryLoadMyCenterButton();
  void HandlePushNotification(const std::string& key, const std::string& data);
  void OpenUserRewardsPage();
  void LoginWithToken(const std::string& token, const std::string& region);

  ZMReferralWebViewController webViewController;
  std::optional<ZMReferralCMSData> cmsData;
  std::string userRewardsPageUrl;         // from the last notification
  bool isUserRewardsPageWaiting = false;  // until somebody has signed in
  bool cameBeforeAccount = false;         // the notification arrived before the account module was online
  bool isShowingUserRewards = false;
  bool isInitialized = false, isReferralEnabled = false;
  bool canLoadMyCenterButton = false, isMyCenterButtonLoaded = false;
};
ENGINE_DESCRIBE(ZMReferral2, (ZM::Base::IZMBaseModuleProxy), ())

}  // namespace Inkleaf
