#pragma once

#include "framework/backend/ZMBaseDataFetcherResponse.h"

#include <string>

namespace ZM::Base {

/// Sends each module its own record from the backend's answer, which a worker parses. The game's own data is stored
/// before the first event is published.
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
