#pragma once

#include "analytics/adapters/IOptOutable.h"

namespace Inkleaf {

/// No platform's bridge does anything: it logs, and keeps the books of its start and its opting out.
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
