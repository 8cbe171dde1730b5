#pragma once

#include "analytics/adapters/IOptOutable.h"

namespace Inkleaf {

/// This service has no implementation on any platform: the class only logs, and stores whether the service was started
/// or opted out.
class FirebaseAnalyticsManager : public ILocalOptOutable {
 public:
  FirebaseAnalyticsManager();

  void LogEvent(const std::string& eventName, const AnalyticsParameters& parameters = {});
  void SetUserID(const std::string& /*userId*/) {}
  void SetUserProperty(const std::string& /*name*/, const std::string& /*value*/) {}
  void OptOut() override;

 private:
  bool Start(const ZM::Base::AnalyticsInformationData& settings) override;
};

}  // namespace Inkleaf
