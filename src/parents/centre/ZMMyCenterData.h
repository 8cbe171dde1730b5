#pragma once

#include "common/log/ColoredLogger.h"
#include "engine/assets/DataAsset.h"
#include "engine/fields/Describe.h"
#include "framework/language/ZMBaseLanguageTextSnippet.h"
#include "framework/proxies/ZMBaseAnalyticsProxyManager.h"

#include <optional>
#include <string>
#include <vector>

namespace Inkleaf {

/// The pages of "About us". For an empty address, the one in assets/servers.json is used.
struct ZMMyCenterAboutData {
  std::string brandIntroductionURL;
  std::string platformAppStorePackageName;  // for the device's store; if empty, appReviewURL is opened
  std::string appReviewURL;
  std::string privacyURL;
  std::string newsletterURL;
  std::string termOfServiceUrl;
  std::string howToDeleteAccountUrl;
};
ENGINE_DESCRIBE(ZMMyCenterAboutData, (),
                (brandIntroductionURL, platformAppStorePackageName, appReviewURL, privacyURL, newsletterURL,
                 termOfServiceUrl, howToDeleteAccountUrl))

struct ZMMyCenterSupportData {
  std::string supportURL;
};
ENGINE_DESCRIBE(ZMMyCenterSupportData, (), (supportURL))

struct ZMMyCenterNewsPageSingleData {
  std::string websiteUrl, iconUrl;
  bool parentsLockOnEnter = true;
  bool hideAfterVisit = false;  // until the application is restarted
  std::vector<std::string> excludeBasedOnInstalledApps;
  std::string stickerTitle, stickerImageUrl;
  bool stickerEnable = false;
  std::string speechBubbleText;
};
ENGINE_DESCRIBE(ZMMyCenterNewsPageSingleData, (),
                (websiteUrl, iconUrl, parentsLockOnEnter, hideAfterVisit, excludeBasedOnInstalledApps, stickerTitle,
                 stickerImageUrl, stickerEnable, speechBubbleText))

struct ZMMyCenterNewsPageData {
  std::vector<ZMMyCenterNewsPageSingleData> newsPageList;
};
ENGINE_DESCRIBE(ZMMyCenterNewsPageData, (), (newsPageList))

/// The backend's data for the parents' centre.
struct ZMMyCenterData {
  std::string cmsDataVersion;
  ZMMyCenterAboutData aboutData;
  ZMMyCenterSupportData supportData;
  ZMMyCenterNewsPageData newsPageData;
};
ENGINE_DESCRIBE(ZMMyCenterData, (), (cmsDataVersion, aboutData, supportData, newsPageData))

/// Overrides the order of the small buttons: assets/data/MyCenter/ServicesOrder/ServicesOrderData.json.
struct ZMMyCenterServicesOrderData : engine::DataAsset {
  struct ServiceOrderEntry {
    std::string Name;  // the service's id
    int Order = 0;
  };
  std::vector<ServiceOrderEntry> Services;

  static std::optional<int> TryGetOrderBySubServicesID(const std::string& id);
};
ENGINE_DESCRIBE(ZMMyCenterServicesOrderData::ServiceOrderEntry, (), (Name, Order))
ENGINE_DESCRIBE(ZMMyCenterServicesOrderData, (engine::DataAsset), (Services))

struct ZMMyCenterLogger : ZM::ColoredLogger<ZMMyCenterLogger> {
  static constexpr std::string_view color = "teal";
};

struct ZMMyCenterAnalytics {
  using Parameters = ZM::Base::IZMBaseAnalyticsProxy::Parameters;
  /// Sends the event to SensorsData and EngineAnalytics.
  static void Log(const std::string& name, const Parameters& parameters = {});
};

class ZMMyCenterLanguageTextSnippet : public ZM::Base::ZMBaseLanguageTextSnippet {
 public:
  std::string GetModuleKey() const override { return "ZMMyCenter"; }
};
ENGINE_DESCRIBE(ZMMyCenterLanguageTextSnippet, (ZM::Base::ZMBaseLanguageTextSnippet), ())

}  // namespace Inkleaf
