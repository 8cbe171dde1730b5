#pragma once

#include <string>

namespace ZM::Base {

/// Shares texts with other applications, for testers.
struct ZMBaseDebuggingUtilities {
  /// Shares the lines of the log that the console has stored.
  static void ShareConsoleLogs();
  /// Shares the backend's latest configuration, with its address.
  static void ShareCmsBackendData();

  static std::string ConsoleLogs();
  static std::string CmsBackendData();
};

}  // namespace ZM::Base
