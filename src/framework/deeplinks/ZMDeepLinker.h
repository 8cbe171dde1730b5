#pragma once

#include "framework/deeplinks/IZMDeepLinker.h"

#include <memory>
#include <vector>

namespace ZM::Base {

/// Runs what a link from outside asks for, once, when the application is ready for it. The device's side of the
/// application has left the link in the preferences.
class ZMDeepLinker : public engine::Owner {
 public:
  static constexpr auto AccessPointKey = "ZMDeepLinkerAccessPointKey";
  static constexpr auto AccessPointURLKey = "ZMDeepLinkerAccessPointURLKey";  // the whole link, with its parameters

  static ZMDeepLinker& Instance();
  static bool HasAccessPointData();

  /// Called once by the framework's root.
  void Initialize();
  /// Called by the framework's root when all modules are launched. No link runs before that.
  void TryToRunAccessPoint();
  void OnFindAccessPointParameterData();

 private:
  void HandleLink(const std::string& link);
  void HandleAllDataReceived();
  void TryHandleWrongAccessPoint();
  void ShowNewVersionPopup();
  void OpenStore();

  std::vector<std::unique_ptr<IZMDeepLinker>> deepLinkers;
  bool isInitialized = false;
  bool areModulesLaunched = false;
  bool hasBackendData = false;
  bool isWrongAccessPointPending = false;
};

}  // namespace ZM::Base
