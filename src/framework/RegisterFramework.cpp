#include "framework/RegisterFramework.h"

#include "engine/fields/RegisterClass.h"
#include "engine/run/RunStart.h"
#include "framework/ZMBase.h"
#include "framework/data/ZMModuleVersionChecker.h"
#include "framework/modules/ZMBaseModuleAutoInitializationConfig.h"
#include "framework/testmode/ZMBaseTestModeListener.h"
#include "framework/utilities/ZMBaseFontSettings.h"

namespace ZM::Base {

/// The framework begins by itself.
struct FrameworkStart : engine::RunStart {
  void OnFirstSceneLoaded() override { ZMBase::TryAutoInitializeModules(); }
};
ENGINE_DESCRIBE(FrameworkStart, (engine::RunStart), ())

void RegisterFramework() {
  engine::RegisterClasses<ZMBaseModuleVersionInformation>();
  engine::RegisterClasses<FrameworkStart, ZMBaseTestModeListener, ZMBaseModuleAutoInitializationConfig,
                          ZMBaseFontSettings>();
}

}  // namespace ZM::Base
