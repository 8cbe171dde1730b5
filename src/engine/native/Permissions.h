#pragma once

#include "engine/native/NativeStandIn.h"

namespace engine {

/// What the person has allowed the application to do. The device asks once, remembers the answer, and lets it be
/// switched in its settings. Files are allowed from the start.
class Permissions : public NativeStandIn {
 public:
  Permissions();

  // Names as the system has them: "android.permission.CAMERA".
  bool Has(const std::string& permission) const;
  /// True until the user has answered a request. Afterwards only the device's settings can change the permission.
  bool CanRequest(const std::string& permission) const;
  /// Returns "Authorized" or "Denied".
  void Request(const std::string& permission, NativeAnswer answer);
  /// The application's page in the system's settings, with a switch for each permission.
  void ShowSettings();

  void Set(const std::string& permission, bool allowed);
};

}  // namespace engine
