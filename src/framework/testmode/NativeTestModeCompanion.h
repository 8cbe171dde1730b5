#pragma once

#include "engine/native/NativeStandIn.h"

namespace ZM::Base {

/// Simulates the testers' companion application, which passes actions on when this application comes to the front.
class NativeTestModeCompanion : public engine::NativeStandIn {
 public:
  NativeTestModeCompanion();

  /// It has switched test mode on before this start. Called before the first scene.
  static void EnableTestMode();
  /// The tester chooses an action there and returns: "ShareLogs".
  static void Request(const std::string& action);
  /// The actions that it was last told of, each followed by ";".
  static const std::string& ForwardedActions();

 private:
  std::string GetStateByTag(const std::string& tag);
  bool ForwardActions(const std::string& actions);
};

}  // namespace ZM::Base
