#pragma once

#include "analytics/adapters/IOptOutable.h"
#include "analytics/standins/AnalyticsSdk.h"

namespace engine {
class WebTransfer;
}

namespace Inkleaf {

/// The engine's own service. Parents opt out of it on its own web page.
class EngineAnalyticsManager : public ILocalOptOutable {
 public:
  EngineAnalyticsManager();

  void LogEvent(const std::string& eventName);
  /// The service takes no null values and no lists: they are removed from the caller's parameters.
  void LogEvent(const std::string& eventName, AnalyticsParameters& parameters);
  void OptOut() override;

 private:
  bool Start(const ZM::Base::AnalyticsInformationData& settings) override;
  void AskPrivacyService(void (EngineAnalyticsManager::*then)(engine::WebTransfer&));
  void OpenPrivacyPage(engine::WebTransfer& transfer);
  void HandleForeground(bool isInFront);
  void TryCompleteOptingOut();
  void HandleStatus(engine::WebTransfer& transfer);

  AnalyticsSdk sdk{"EngineAnalytics"};
};

}  // namespace Inkleaf
