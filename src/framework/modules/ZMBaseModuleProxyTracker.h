#pragma once

#include "engine/scene/Component.h"
#include "framework/modules/IZMBaseModuleProxy.h"

#include <memory>
#include <span>
#include <string>
#include <vector>

namespace ZM::Base {

/// Logs which modules take too long to initialise. The start goes on waiting for them.
class ZMBaseModuleProxyTracker : public engine::Component {
 public:
  static constexpr int ModuleProxyInitializationMaxTime = 5;  // seconds of game time

  static ZMBaseModuleProxyTracker& Instance();
  void TryStartTrackingModuleInitialization(std::span<const std::unique_ptr<IZMBaseModuleProxy>> proxies);

 private:
  struct Pending {
    std::string key;
    bool isGameProxy;
  };
  void HandleModuleInitialized(const std::string& key);
  void ReportLateModules();
  void End();

  std::vector<Pending> pending;
};

}  // namespace ZM::Base
