/*
 * Declares an adapter that forwards events, timers and super properties to its AnalyticsSdk member
 * and is opted out through the backend. OptOut only fills in this service's part of the shared
 * request; Stop runs later, once the backend has reported success.
 */
#pragma once

#include "analytics/adapters/IOptOutable.h"
#include "analytics/standins/AnalyticsSdk.h"

namespace Inkleaf {

class MixpanelAnalyticsManager : public IRemoteOptOutable {
 public:
  MixpanelAnalyticsManager();

  void LogEvent(const std::string& eventName, const AnalyticsParameters& parameters = {});
  void StartTimedEvent(const std::string& eventName);
  void StopTimedEvent(const std::string& eventName);
  void ClearTimedEvent(const std::string& eventName);
  void ClearAllCurrentTimeEvents();
  // Parameters added to every later event.
  void RegisterSuperProperty(const std::string& name, const AnalyticsValue& value);
  // Keeps the earlier value if the name is already registered.
  void RegisterSuperPropertyOnce(const std::string& name, const AnalyticsValue& value);
  void UnregisterSuperProperty(const std::string& name);

  // The token is the one Start has kept, so it is empty after an editor run's start.
  void OptOut(OptOutRequestData& request) override { request.mixpanel = {sdk.DistinctId(), appToken}; }

 private:
  bool Start(const ZM::Base::AnalyticsInformationData& settings) override;
  void Stop() override { sdk.OptOutTracking(); }
  void SetDebugging(bool on);

  AnalyticsSdk sdk{"Mixpanel"};  // never started in an editor run
  std::string appToken;
};

}  // namespace Inkleaf
