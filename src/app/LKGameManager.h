#pragma once

#include "app/FrameworkHandler.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

namespace Inkleaf {

/// Starts the application's own work once the framework is ready.
class LKGameManager : public engine::Component {
 public:
  void OnStarted() override;

 private:
  void ZMFrameworkOnFrameworkReady();

  FrameworkHandler frameworkHandler;
};
ENGINE_DESCRIBE(LKGameManager, (engine::Component), ())

}  // namespace Inkleaf
