#pragma once

#include "analytics/adapters/IOptOutable.h"
#include "analytics/standins/AnalyticsSdk.h"
#include "engine/base/Ref.h"
#include "engine/scene/Component.h"

namespace Inkleaf {

/// Receives the source of an installation. The service finds it by the name of its object.
class AppsFlyerSDKHandler : public engine::Component {
 public:
  void onConversionDataSuccess(const std::string& text) { Log("onConversionDataSuccess: " + text); }
  void onConversionDataFail(const std::string& error) { Log("onConversionDataFail: " + error); }
  void onAppOpenAttribution(const std::string& text) { Log("onAppOpenAttribution: " + text); }
  void onAppOpenAttributionFailure(const std::string& error) { Log("onAppOpenAttributionFailure: " + error); }

 private:
  static void Log(const std::string& message) { ZMAnalyticsLogger::Log("AppsFlyerSDKHandler", message); }
};
ENGINE_DESCRIBE(AppsFlyerSDKHandler, (engine::Component),
                (onConversionDataSuccess, onConversionDataFail, onAppOpenAttribution, onAppOpenAttributionFailure))

/// The service that identifies the advertisement that led to an installation.
class AppsFlyerManager : public IRemoteOptOutable {
 public:
  AppsFlyerManager();

  void LogEvent(const std::string& eventName, const AnalyticsTexts& parameters = {});
  void OptOut(OptOutRequestData& request) override;

 private:
  bool Start(const ZM::Base::AnalyticsInformationData& settings) override;
  void Stop() override;

  AnalyticsSdk sdk{"AppsFlyer"};
  engine::Ref<AppsFlyerSDKHandler> handler;  // null on a platform that the service doesn't support
  std::string appId, apiKey;
};

}  // namespace Inkleaf
