#pragma once

#include "framework/backend/ZMBaseDataFetcherResponse.h"

#include <string>

namespace ZM::Base {

/// Hands each module its own record of the backend's answer. The answer is taken apart by a worker; what it says of the
/// game is in place before the first event tells of it.
struct ZMModulesDataServices {
  /// In the preferences. What the backend said last holds until it answers again, so also for a start without it.
  static constexpr auto LastReviewModeKey = "ZMBaseLastReviewMode";

  /// Ends with an OnAllDataReceivedEvent, whatever the answer holds.
  static void ParseAndSendToModules(const ZMBaseDataFetcherResponse& answer);

  /// The last answer, indented, for those who look for faults.
  static const std::string& LatestBackendData();
};

}  // namespace ZM::Base
