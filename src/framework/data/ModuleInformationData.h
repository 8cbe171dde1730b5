#pragma once

#include "framework/data/InformationData.h"

namespace ZM::Base {

/// A module's settings in the runtime data.
struct ModuleInformationData : InformationData {
  /// The module's name in the framework, such as "ZMAccount".
  virtual std::string_view ModuleKey() const = 0;

  bool enabled = false;
  std::string version;  // shown on the about page
};
ENGINE_DESCRIBE(ModuleInformationData, (InformationData), (enabled, version))

struct AdvertisementInformationData : ModuleInformationData {
  std::string_view ModuleKey() const override { return "ZMAdvertisement"; }

  bool useTestAds = false;
};
ENGINE_DESCRIBE(AdvertisementInformationData, (ModuleInformationData), (useTestAds))

struct CrossPromotion3InformationData : ModuleInformationData {
  std::string_view ModuleKey() const override { return "ZMCrosspromotion3"; }
};
ENGINE_DESCRIBE(CrossPromotion3InformationData, (ModuleInformationData), ())

struct AccountInformationData : ModuleInformationData {
  std::string_view ModuleKey() const override { return "ZMAccount"; }

  bool nonSkippableFlowEnabled = false;
  bool enableWelcomeScreenOnStartForGlobal = false;
  bool enableWelcomeScreenOnStartForChina = false;
  bool initialConnectionAutoTimeoutEnabled = false;
  bool alwaysShowAccountEnabled = false;
  bool enableQDSOneClickLogin = false;
  std::string qdsClientId;  // of the carrier's sign-in
};
ENGINE_DESCRIBE(AccountInformationData, (ModuleInformationData),
                (nonSkippableFlowEnabled, enableWelcomeScreenOnStartForGlobal, enableWelcomeScreenOnStartForChina,
                 initialConnectionAutoTimeoutEnabled, alwaysShowAccountEnabled, enableQDSOneClickLogin, qdsClientId))

struct UpdaterInformationData : ModuleInformationData {
  std::string_view ModuleKey() const override { return "ZMUpdater"; }
};
ENGINE_DESCRIBE(UpdaterInformationData, (ModuleInformationData), ())

struct WeChatInformationData : ModuleInformationData {
  std::string_view ModuleKey() const override { return "ZMWeChat"; }

  std::string weChatAppID;
  std::string weChatTemplateID;
  std::string weChatUniversalLink;
};
ENGINE_DESCRIBE(WeChatInformationData, (ModuleInformationData), (weChatAppID, weChatTemplateID, weChatUniversalLink))

struct GameSettingsInformationData : ModuleInformationData {
  std::string_view ModuleKey() const override { return "ZMGameSettings"; }
};
ENGINE_DESCRIBE(GameSettingsInformationData, (ModuleInformationData), ())

struct MyCenterInformationData : ModuleInformationData {
  std::string_view ModuleKey() const override { return "ZMMyCenter"; }

  std::string appIconPath;  // on the about page
  bool marketingPopupEnabled = false;
};
ENGINE_DESCRIBE(MyCenterInformationData, (ModuleInformationData), (appIconPath, marketingPopupEnabled))

struct AnalyticsInformationData : ModuleInformationData {
  std::string_view ModuleKey() const override { return "ZMAnalytics"; }

  bool sensorsDataEnabled = false;
  bool engineAnalyticsEnabled = false;
  bool appsFlyerEnabled = false;
  bool firebaseEnabled = false;
  bool mixpanelEnable = false;
  std::string sensorsDataAppName;
  bool sensorsDataReleaseChannelEnabled = false;
  std::string sensorsDataReleaseChannel;
  std::string sensorsDataDebugServerURL;
  std::string sensorsDataProductionServerURL;
  std::string appsFlyerAppId;
  std::string appsFlyerAPIKey;  // a credential: never logged
  std::string mixpanelToken;    // the same
};
ENGINE_DESCRIBE(AnalyticsInformationData, (ModuleInformationData),
                (sensorsDataEnabled, engineAnalyticsEnabled, appsFlyerEnabled, firebaseEnabled, mixpanelEnable,
                 sensorsDataAppName, sensorsDataReleaseChannelEnabled, sensorsDataReleaseChannel,
                 sensorsDataDebugServerURL, sensorsDataProductionServerURL, appsFlyerAppId, appsFlyerAPIKey,
                 mixpanelToken))

struct Referral2InformationData : ModuleInformationData {
  std::string_view ModuleKey() const override { return "ZMReferral2"; }

  bool alwaysShowInMyCenter = false;
};
ENGINE_DESCRIBE(Referral2InformationData, (ModuleInformationData), (alwaysShowInMyCenter))

struct HuaweiInformationData : ModuleInformationData {
  std::string_view ModuleKey() const override { return "ZMHuawei"; }

  std::string huaweiAppID;
  std::string agconnectJsonPath;
  std::string huaweiProductID;
  std::string huaweiClientSecret;  // a credential: never logged
};
ENGINE_DESCRIBE(HuaweiInformationData, (ModuleInformationData),
                (huaweiAppID, agconnectJsonPath, huaweiProductID, huaweiClientSecret))

struct XiaomiInformationData : ModuleInformationData {
  std::string_view ModuleKey() const override { return "ZMXiaomi"; }

  std::string appID;
  std::string appKey;  // a credential: never logged
};
ENGINE_DESCRIBE(XiaomiInformationData, (ModuleInformationData), (appID, appKey))

struct PermissionInformationData : ModuleInformationData {
  std::string_view ModuleKey() const override { return "ZMPermissions"; }
};
ENGINE_DESCRIBE(PermissionInformationData, (ModuleInformationData), ())

struct GameStoreDataBroadcasterInformationData : ModuleInformationData {
  std::string_view ModuleKey() const override { return "ZMGameStoreDataBroadcaster"; }

  std::string gameStoreDataAPIVersion;  // of the product's own record
};
ENGINE_DESCRIBE(GameStoreDataBroadcasterInformationData, (ModuleInformationData), (gameStoreDataAPIVersion))

struct PushNotificationsInformationData : ModuleInformationData {
  std::string_view ModuleKey() const override { return "ZMPushNotifications"; }

  bool ruvoPushEnabled = false;
  std::string ruvoPushDebugAppId;
  std::string ruvoPushDebugAppKey;
  std::string ruvoPushLiveAppId;
  std::string ruvoPushLiveAppKey;
  std::string ruvoPushLocation;
  std::string ruvoPushConfigServiceEntityDebugHostName;
  std::string ruvoPushConfigServiceEntityDebugBackupIp;
  std::string ruvoPushConfigServiceEntityLiveHostName;
  std::string ruvoPushConfigServiceEntityLiveBackupIp;
  std::string ruvoPushConfigServiceEntityProtocol;
  std::string ruvoPushConfigServiceEntityUrl;
  std::string ruvoPushConfigServiceEntityPort;
  std::string ruvoPushLogServiceEntityHostName;
  std::string ruvoPushLogServiceEntityBackupIp;
  std::string ruvoPushLogServiceEntityProtocol;
  std::string ruvoPushLogServiceEntityUrl;
  std::string ruvoPushLogServiceEntityPort;
};
ENGINE_DESCRIBE(PushNotificationsInformationData, (ModuleInformationData),
                (ruvoPushEnabled, ruvoPushDebugAppId, ruvoPushDebugAppKey, ruvoPushLiveAppId, ruvoPushLiveAppKey,
                 ruvoPushLocation, ruvoPushConfigServiceEntityDebugHostName, ruvoPushConfigServiceEntityDebugBackupIp,
                 ruvoPushConfigServiceEntityLiveHostName, ruvoPushConfigServiceEntityLiveBackupIp,
                 ruvoPushConfigServiceEntityProtocol, ruvoPushConfigServiceEntityUrl, ruvoPushConfigServiceEntityPort,
                 ruvoPushLogServiceEntityHostName, ruvoPushLogServiceEntityBackupIp, ruvoPushLogServiceEntityProtocol,
                 ruvoPushLogServiceEntityUrl, ruvoPushLogServiceEntityPort))

}  // namespace ZM::Base
