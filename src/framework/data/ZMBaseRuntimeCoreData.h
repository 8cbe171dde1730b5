#pragma once

#include "framework/data/ModuleInformationData.h"
#include "framework/data/ZMBaseCountryCode.h"

namespace ZM::Base {

struct BuildInformationData {
  std::string commitID;
  std::string platform;  // the channel through which this build is handed out: see ZMBaseRuntimePlatformHelper
  std::string planName;
  std::string environment;
  std::string bundleIdentifier;
  std::string bundleVersion;
  std::string bundleVersionCode;
  std::string engineVersion;
  std::string defaultLanguage;
  std::vector<std::string> supportedLanguages;
};
ENGINE_DESCRIBE(BuildInformationData, (),
                (commitID, platform, planName, environment, bundleIdentifier, bundleVersion, bundleVersionCode,
                 engineVersion, defaultLanguage, supportedLanguages))

/// The framework's own switches.
struct BaseInformationData {
  std::string version;
  bool killOutgoingTraffic = false;  // the backend's configuration is never requested
  bool killParentsLock = false;
  bool autoChangeMathQuestion = false;  // the question of the parents' lock changes automatically
  bool forceTestModeOn = false;
  bool showConnectionScreen = false;
  bool canPlayOffline = false;
  std::string privacyPolicyBackgroundTemplatePath;
  bool privacyPolicyShowPopupInOfflineState = false;
  bool killPrivacyPolicy = false;  // skips the agreement to the privacy policy
};
ENGINE_DESCRIBE(BaseInformationData, (),
                (version, killOutgoingTraffic, killParentsLock, autoChangeMathQuestion, forceTestModeOn,
                 showConnectionScreen, canPlayOffline, privacyPolicyBackgroundTemplatePath,
                 privacyPolicyShowPopupInOfflineState, killPrivacyPolicy))

struct DeviceInformationData {
  std::string advertisingIdentifier;
  bool advertisingIdentifierEnabled = false;
};
ENGINE_DESCRIBE(DeviceInformationData, (), (advertisingIdentifier, advertisingIdentifierEnabled))

enum class ZMBaseRegion { Unknown, Global, China };
ENGINE_DESCRIBE_ENUM(ZMBaseRegion, Unknown, Global, China)

struct RegionData {
  std::string region;
  std::string url;
};
ENGINE_DESCRIBE(RegionData, (), (region, url))

/// The backend's information about this installation. Not written by hand.
struct GameInformationData {
  ZMBaseCountryCode countryCode = ZMBaseCountryCode::Unknown;
  std::string storeURL;  // the application's page in its store
  std::string customGameData;
  ZMBaseRegion region = ZMBaseRegion::Unknown;
  std::vector<RegionData> regionsEndpoints;
  bool reviewMode = false;
};
ENGINE_DESCRIBE(GameInformationData, (), (countryCode, storeURL, customGameData, region, regionsEndpoints, reviewMode))

struct ZMStarterData {
  bool showIntroVideo = false;
};
ENGINE_DESCRIBE(ZMStarterData, (), (showIntroVideo))

struct ParentsLockInformationData : InformationData {};
ENGINE_DESCRIBE(ParentsLockInformationData, (InformationData), ())
struct CustomGameDataInformationData : InformationData {};
ENGINE_DESCRIBE(CustomGameDataInformationData, (InformationData), ())

/// How this build is set up: a record for the build, the device, the game and each module. It ships as
/// assets/ZMBaseRuntimeData.json, and everybody reads it through ZMBase::Instance().RuntimeCoreData().
struct ZMBaseRuntimeCoreData {
  BuildInformationData buildInformationData;
  BaseInformationData baseInformationData;
  DeviceInformationData deviceInformationData;
  GameInformationData gameInformationData;
  AdvertisementInformationData advertisementInformationData;
  CrossPromotion3InformationData crossPromotion3InformationData;
  AccountInformationData accountInformationData;
  UpdaterInformationData updaterInformationData;
  WeChatInformationData weChatInformationData;
  GameSettingsInformationData gameSettingsInformationData;
  MyCenterInformationData myCenterInformationData;
  AnalyticsInformationData analyticsInformationData;
  Referral2InformationData referral2InformationData;
  HuaweiInformationData huaweiInformationData;
  XiaomiInformationData xiaomiInformationData;
  ZMStarterData zmStarterData;
  ParentsLockInformationData parentsLockInformationData;
  CustomGameDataInformationData customGameDataInformationData;
  PermissionInformationData permissionInformationData;
  PushNotificationsInformationData pushNotificationsInformationData;
  GameStoreDataBroadcasterInformationData gameStoreDataBroadcasterInformationData;

  /// All modules, enabled or not, in the order in which the module proxies count them.
  std::vector<const ModuleInformationData*> GetModuleInformationData() const;
};
ENGINE_DESCRIBE(ZMBaseRuntimeCoreData, (),
                (buildInformationData, baseInformationData, deviceInformationData, gameInformationData,
                 advertisementInformationData, crossPromotion3InformationData, accountInformationData,
                 updaterInformationData, weChatInformationData, gameSettingsInformationData, myCenterInformationData,
                 analyticsInformationData, referral2InformationData, huaweiInformationData, xiaomiInformationData,
                 zmStarterData, parentsLockInformationData, customGameDataInformationData, permissionInformationData,
                 pushNotificationsInformationData, gameStoreDataBroadcasterInformationData))

}  // namespace ZM::Base
