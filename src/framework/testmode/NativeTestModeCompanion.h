#pragma once

#include "engine/native/NativeStandIn.h"

namespace ZM::Base {

/// Simulates the testers' companion application, which passes actions on when this application comes to the front.
class NativeTestModeCompanion : public engine::NativeStandIn {
 public:
  NativeTestModeCompanion();

  /// Simulates that the companion has enabled test mode before this start. Called before the first scene.
  static void EnableTestMode();
  /// Simulates that the tester chooses an action in the companion, such as "ShareLogs", and returns.
  static void Request(const std::string& action);
  /// The actions that the companion received last, each followed by ";".
  static const std::string& ForwardedActions();

 private:
  std::string GetStateByTag(const std::string& tag);
  bool ForwardActions(const std::string& actions);
};

}  // namespace ZM::Base
