#pragma once

#include <string>

namespace ZM::Base {

/// Texts that testers hand to other applications.
struct ZMBaseDebuggingUtilities {
  /// All that the console has kept of the log.
  static void ShareConsoleLogs();
  /// The latest answer of the backend, and where it came from.
  static void ShareCmsBackendData();

  static std::string ConsoleLogs();
  static std::string CmsBackendData();
};

}  // namespace ZM::Base
