#pragma once

#include "engine/base/Event.h"
#include "engine/base/Ref.h"
#include "framework/data/ZMBaseRuntimeCoreData.h"
#include "framework/modules/IZMBaseModuleProxy.h"

#include <array>
#include <memory>
#include <span>
#include <string_view>

namespace ZM::Base {

/// Initialises and launches the modules of this build in a fixed order, and knows which one has the screen.
class ZMBaseModuleProxyManager : public engine::Owner {
 public:
  /// These come first; the others follow in the order of their registration.
  static constexpr std::array<std::string_view, 2> ModulePriorityList{"ZMMyCenter", "ZMAnalytics"};

  /// Keeps the proxies of enabled modules and those of the game.
  explicit ZMBaseModuleProxyManager(const ZMBaseRuntimeCoreData& runtimeCoreData);

  engine::Event<> OnAllModulesInitialized;
  engine::Event<> OnAllModulesLaunched;
  engine::Event<const std::string&, bool> OnModuleOnScreen;

  /// Initialises them now if the active scene allows it, or when such a scene loads.
  void TryInitializeModules();
  /// Launches them in any scene, after initialising them if necessary.
  void LaunchEnabledModules();
  void ExcludeModulesByName(std::span<const std::string_view> names);

  /// The module on the screen, or null.
  IZMBaseModuleProxy* GetModuleOnScreen() const;
  IZMBaseModuleProxy* GetModuleByKey(std::string_view key) const;
  bool IsAnyModuleOnScreen() const { return GetModuleOnScreen() != nullptr; }
  bool LogCurrentModuleOnScreen() const;
  std::vector<std::string> GetEnabledModulesKeys() const;

 private:
  enum class State { PendingModuleInitialization, ModulesInitializationInProgress, ModulesInitialized };

  void FindModules(const ZMBaseRuntimeCoreData& runtimeCoreData);
  bool TryInitializeModulesIn(const std::string& scene);
  void InitializeModules();
  using Call = void (IZMBaseModuleProxy::*)();
  void AskEach(std::string_view announcement, Call call, Call report);
  bool NoneIsPendingWithout(const std::string& key);

  void HandleSceneLoaded();
  void HandleModuleInitialized(const std::string& key);
  void HandleAllInitialized();
  void HandleModuleLaunched(const std::string& key);
  void HandleScreenRequest(const std::string& key);
  void HandleModuleOnScreen(const std::string& key, bool isOnScreen);

  std::vector<std::unique_ptr<IZMBaseModuleProxy>> proxies;
  std::vector<engine::Ref<IZMBaseModuleProxy>> background;  // the most recently suspended one is last
  std::vector<std::string> pendingKeys;                     // of the current phase: initialising or launching
  std::vector<std::string> scenesForInitializingModules;
  State state = State::PendingModuleInitialization;
  bool isLaunchPending = false;
};

}  // namespace ZM::Base
