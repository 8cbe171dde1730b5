#include "wechat/referral/ZMReferral2.h"

#include "analytics/ZMAnalytics.h"
#include "common/text/TextTools.h"
#include "engine/fields/Enum.h"
#include "engine/fields/RecordText.h"
#include "engine/scene/World.h"
#include "engine/web/WebRequest.h"
#include "framework/ZMBase.h"
#include "framework/events/DataEvents.h"
#include "framework/events/ModuleEvents.h"
#include "framework/events/ServiceEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "framework/modules/ModuleInstance.h"
#include "framework/proxies/ZMBaseAccountProxyManager.h"
#include "framework/proxies/ZMBasePushNotificationsProxyManager.h"
#include "framework/web/ZMWebRequestUtils.h"
#include "wechat/referral/ZMReferralLogger.h"

#include <boost/algorithm/string/predicate.hpp>

namespace Inkleaf {

/// The data of a push notification.
struct ZMReferralPushNotificationData {
  std::string url;
};
ENGINE_DESCRIBE(ZMReferralPushNotificationData, (), (url))

namespace {

using namespace ZM::Base;

constexpr auto kKey = "ZMReferral2", kPushKey = "Referral_OpenUserRewardsPage";

ZM::Base::Account::IZMBaseAccountProxy& Account() { return ZM::Base::Account::ZMBaseAccountProxyManager::Instance(); }

void LogReferralButtonTappedEvent(const std::string& accessPoint) {
  const std::string from = IsBlank(accessPoint) ? "AccessPointNotDefined" : accessPoint;
  using Proxy = IZMBaseAnalyticsProxy;
  for (const auto service : {Proxy::Service::EngineAnalytics, Proxy::Service::SensorsData}) {
    ZMBaseAnalyticsProxyManager::Instance().LogEvent(service, "Referral_Button_Tap", {{"Referral_AccessPoint", from}});
  }
}

/// Accepts the region's name or number.
ZMBaseRegion RegionOf(const std::string& text) {
  for (const auto region : {ZMBaseRegion::Global, ZMBaseRegion::China}) {
    if (boost::iequals(text, engine::EnumName(region)) || text == std::to_string(static_cast<int>(region)))
      return region;
  }
  return ZMBaseRegion::Unknown;
}

}  // namespace

ZMReferral2& ZMReferral2::Instance() {
  if (ModuleInstance<ZMReferral2>::IsSet()) return ModuleInstance<ZMReferral2>::Get();
  ZMBase* root = engine::World::Get().ExistingPersistent<ZMBase>();
  if (root && root->RuntimeCoreData().referral2InformationData.enabled) {
    ZMReferralLogger::LogError(kKey, "Module has not been initialized via ZMBase. This Instance is not correct.");
  }
  return ModuleInstance<ZMReferral2>::Get();
}

void ZMReferral2::Initialize() {
  ZMReferralLogger::Log(kKey, "Initializing");
  ModuleInstance<ZMReferral2>::Set(*this);
  ZMBase::Instance().RuntimeCoreData().referral2InformationData.apiVersion = "1";
  ZMBaseEventAggregator::GetEvent<OnReferralReceiveDataEvent>().Subscribe(this, &ZMReferral2::HandleBackendData);
  Account().OnAccountModuleOnline.Add(this, &ZMReferral2::TryEnableReferral);
  Account().OnAccountLandingPageShown.Add(this, [this] {
    const bool isFirst = std::exchange(cameBeforeAccount, false);
    if ((std::exchange(isUserRewardsPageWaiting, false) && Account().IsUserLoggedIn()) || isFirst)
      OpenUserRewardsPage();
  });
  ListenToWebView();
  ZMBaseEventAggregator::GetEvent<OnAllServicesCanEnable>().Subscribe(this, [this] {
    canLoadMyCenterButton = true;
    TryLoadMyCenterButton();
  });
  ZMBaseEventAggregator::GetEvent<OnAllServicesDisabled>().Subscribe(
      this, [this] { canLoadMyCenterButton = isMyCenterButtonLoaded = false; });
  ZMBasePushNotificationsProxyManager::Instance().OnPushNotificationOpened.Add(this,
                                                                               &ZMReferral2::HandlePushNotification);
  isInitialized = true;
  ZMBaseLanguageManager::Instance().LoadModuleLanguage(kKey, Bind(this, [this] { ReportInitialized(); }));
}

void ZMReferral2::ListenToWebView() {
  const auto report = [this] {
    const bool isRewards = IsModuleOnScreen() && webViewController.CurrentUrl() == userRewardsPageUrl;
    if (std::exchange(isShowingUserRewards, isRewards) != isRewards) OnUserRewardsPageShowingStatusChanged(isRewards);
    ZMBaseEventAggregator::GetEvent<OnModuleOnScreenEvent>().Publish(kKey, IsModuleOnScreen());
  };
  webViewController.OnWebViewOpened.Add(this, report);
  webViewController.OnWebViewClosed.Add(this, report);
  webViewController.OnLoginWithTokenRequested.Add(this, &ZMReferral2::LoginWithToken);
}

void ZMReferral2::HandleBackendData(const std::string& json) {
  ZMReferralCMSData read;
  if (!engine::ReadRecord(read, std::string_view(json))) {
    return ZMReferralLogger::LogError(kKey, "Error parsing Referral backend data: it is no record");
  }
  cmsData = std::move(read);
  ZMBase::Instance().RuntimeCoreData().referral2InformationData.cmsDataVersion = cmsData->cmsDataVersion;
  TryEnableReferral();
}

/// Called when the backend's record arrives and when the account is online, because the order isn't fixed.
void ZMReferral2::TryEnableReferral() {
  if (isReferralEnabled) return;
  if (!cmsData || !cmsData->referralEnabled || !Account().IsAccountModuleOnline()) {
    return ZMReferralLogger::Log(kKey, "Referral can't be enabled.");
  }
  ZMReferralLogger::Log(kKey, "Enabling Referral.");
  isReferralEnabled = true;
  TryLoadMyCenterButton();
  OnReferralEnabled();
}

void ZMReferral2::TryLoadMyCenterButton() {
  const bool isWanted = ZMBase::Instance().RuntimeCoreData().referral2InformationData.alwaysShowInMyCenter;
  if (!isReferralEnabled || !canLoadMyCenterButton || isMyCenterButtonLoaded || !isWanted) return;
  ZMReferralLogger::Log(kKey, "Adding Referral button in My Center.");
  isMyCenterButtonLoaded = true;
  const auto* face = AddButton("ZMReferral2MyCenterButtonContent", Bind(this, [this] {
                                 ZMBaseEventAggregator::GetEvent<OnModuleScreenRequestEvent>().Publish(kKey);
                                 OpenReferralPage("ZMMyCenter");
                               }));
  if (face) ZMReferral2TextSnippet::AddBelow<ZMReferral2TextSnippet>(*face);
}

void ZMReferral2::RemoveMyCenterButton() {
  ZMReferralLogger::Log(kKey, "Removing Referral button in My Center.");
  isMyCenterButtonLoaded = false;
  RemoveButton();
}

void ZMReferral2::OpenReferralPage(const std::string& accessPoint, const engine::WebFields& extraParameters) {
  if (!isInitialized) return;
  LogReferralButtonTappedEvent(accessPoint);
  std::string url;
  if (Account().IsAccountModuleOnline() && Account().IsUserLoggedIn()) url = Account().GetReferralUrlsForUser().vip;
  if (url.empty() && cmsData) url = cmsData->defaultReferralUrl;
  if (!url.empty()) webViewController.OpenWebView(ZMWebRequestUtils::AddParametersToUrl(url, extraParameters), false);
}

std::optional<std::string> ZMReferral2::TryGetReferralMonthlySharingUrl() const {
  if (!cmsData || IsBlank(cmsData->monthlySharingUrl)) return std::nullopt;
  return ZMWebRequestUtils::AddParametersToUrl(cmsData->monthlySharingUrl, ZMReferralWebViewController::Facts());
}

// The page that a push notification opens.

void ZMReferral2::HandlePushNotification(const std::string& key, const std::string& data) {
  if (key != kPushKey) return;
  if (IsBlank(data)) return ZMReferralLogger::LogError(kKey, "Push Notification data is empty!");
  ZMReferralLogger::Log(kKey, "OnPushNotificationOpened with key: " + key);
  ZMReferralPushNotificationData notification;
  if (!engine::ReadRecord(notification, std::string_view(data)) || IsBlank(notification.url)) {
    return ZMReferralLogger::LogError(kKey, "Push Notification with key: " + key + " has empty url.");
  }
  userRewardsPageUrl = notification.url;
  OpenUserRewardsPage();
}

void ZMReferral2::OpenUserRewardsPage() {
  isUserRewardsPageWaiting = !Account().IsUserLoggedIn();
  cameBeforeAccount = !Account().IsAccountModuleOnline();
  if (cameBeforeAccount) return ZMReferralLogger::Log(kKey, "Account module is not online.");
  if (isUserRewardsPageWaiting) return Account().OpenAccountModule(kKey, {});
  ZMReferralLogger::Log(kKey, "Try to open user rewards page url: " + engine::AddressForLog(userRewardsPageUrl));
  webViewController.OpenWebView(userRewardsPageUrl, true);
}

void ZMReferral2::LoginWithToken(const std::string& token, const std::string& region) {
  const ZMBaseRegion from = RegionOf(region);
  ZMReferralLogger::Log(kKey, "Signing in with a token of the region " + engine::EnumName(from));
  Account().LoginWithToken(token, from, {});
}

}  // namespace Inkleaf

ENGINE_RECORD(Inkleaf::ZMReferralCMSData)
