#pragma once

#include "engine/base/Event.h"

namespace Inkleaf {

/// Launches the framework's modules, and raises OnFrameworkReady when the application can start its own work.
class FrameworkHandler : public engine::Owner {
 public:
  engine::Event<> OnFrameworkReady;

  void Initialize();

 private:
  void UtilitiesAndModulesLaunched();
  void HandleOnConnectionStatusUpdated();
};

}  // namespace Inkleaf
