#pragma once

#include "framework/backend/ZMBaseDataFetcherResponse.h"

#include <string>

namespace ZM::Base {

/// Hands each module its own record of the backend's answer. The answer is taken apart by a worker; what it says of the
/// game is in place before the first event tells of it.
struct ZMModulesDataServices {
  /// Stored in the preferences. The backend's last values are used until it answers again, also after a restart
  /// without a connection.
  static constexpr auto LastGameDataKey = "ZMBaseLastGameData";

  /// Always publishes an OnAllDataReceivedEvent at the end.
  static void ParseAndSendToModules(const ZMBaseDataFetcherResponse& answer);

  /// The last answer, indented, for debugging.
  static const std::string& LatestBackendData();
};

}  // namespace ZM::Base
