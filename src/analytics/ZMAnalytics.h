#pragma once

#include "analytics/adapters/AppsFlyerManager.h"
#include "analytics/adapters/EngineAnalyticsManager.h"
#include "analytics/adapters/FirebaseAnalyticsManager.h"
#include "analytics/adapters/FlurryManager.h"
#include "analytics/adapters/MixpanelAnalyticsManager.h"
#include "analytics/adapters/SensorsDataManager.h"
#include "analytics/privacy/ZMAnalyticsPrivacyController.h"
#include "framework/modules/IZMBaseModuleProxy.h"
#include "framework/proxies/ZMBaseAnalyticsProxyManager.h"

namespace Inkleaf {

/// Sends events to the analytics services that the caller chooses. See docs/application/analytics.md.
class ZMAnalytics : public ZM::Base::IZMBaseModuleProxy {
 public:
  /// Before the framework has initialised the module, this returns an instance whose adapters never start.
  static ZMAnalytics& Instance();

  SensorsDataManager SensorsData;
  EngineAnalyticsManager EngineAnalytics;
  MixpanelAnalyticsManager Mixpanel;
  FirebaseAnalyticsManager Firebase;
  AppsFlyerManager AppsFlyer;
  FlurryManager Flurry;

  std::string GetModuleKey() const override { return "ZMAnalytics"; }
  void Initialize() override;
  bool IsModuleOnScreen() const override { return privacyController.IsOnScreen(); }

 private:
  void HandleGameDataReceived();

  ZMAnalyticsPrivacyController privacyController;
};
ENGINE_DESCRIBE(ZMAnalytics, (ZM::Base::IZMBaseModuleProxy), ())

/// Lets the framework, which is in a lower layer, send events.
class ZMBaseAnalyticsProxy : public ZM::Base::IZMBaseAnalyticsProxy {
 public:
  void LogEvent(Service service, const std::string& name, const Parameters& parameters) override;
};
ENGINE_DESCRIBE(ZMBaseAnalyticsProxy, (ZM::Base::IZMBaseAnalyticsProxy), ())

}  // namespace Inkleaf
