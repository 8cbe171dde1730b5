#include "engine/fields/RegisterClass.h"
#include "engine/native/NativeClasses.h"
#include "engine/run/RunStart.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "framework/data/ZMModuleVersionChecker.h"
#include "framework/modules/ZMBaseModuleAutoInitializationConfig.h"
#include "framework/testmode/NativeTestModeCompanion.h"
#include "framework/testmode/ZMBaseTestModeControls.h"
#include "framework/utilities/ZMBaseFontSettings.h"

namespace ZM::Base {

/// Starts the framework automatically. A run that starts in another scene than the first, for example to look at it,
/// shows no agreement and has no modules until they are launched.
struct FrameworkStart : engine::RunStart {
  void OnFirstSceneLoaded() override {
    ZMBase::Instance();
    const engine::Scenes& scenes = engine::World::Get().scenes;
    const auto names = scenes.InOrder();
    if (names.empty() || scenes.Active().Name() == names.front()) ZMBase::TryAutoInitializeModules();
  }
};
ENGINE_DESCRIBE(FrameworkStart, (engine::RunStart), ())

}  // namespace ZM::Base

void RegisterFramework() {
  using namespace ZM::Base;
  engine::RegisterClasses<ZMBaseModuleVersionInformation>();
  engine::RegisterClasses<FrameworkStart, ZMBaseModuleAutoInitializationConfig, ZMBaseFontSettings,
                          ZMBaseTestModeButton, ZMBaseTestModeSelector, ZMBaseTestModeControls>();
  using engine::NativeClasses;
  NativeClasses::Add<NativeTestModeCompanion>("com.zumoko.nativetestmodereceiver.NativeTestModeReceiver");
  NativeClasses::Add<NativeTestModeCompanion>("com.zumoko.nativetestmodereceiver.NativeTestModeActionForwarder");
}
