#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "framework/data/ZMBaseRuntimeCoreData.h"
#include "framework/legal/ZMBaseLegalAgreementStatus.h"

#include <memory>

namespace ZM::Base {

struct ZMBaseDataFetcherResponse;
class ZMBaseModuleProxyManager;

/// The framework's root. Its first use starts the services; then the modules initialise, the backend's configuration is
/// fetched, and the modules run once the product asks for it. docs/application/framework.md describes every step.
class ZMBase : public engine::Component {
 public:
  static ZMBase& Instance();

  /// The settings of this build. Modules write their apiVersion and cmsDataVersion into it, and the backend's answer
  /// sets the game's part.
  ZMBaseRuntimeCoreData& RuntimeCoreData() { return runtimeCoreData; }
  void SetRuntimeCoreData(ZMBaseRuntimeCoreData data) { runtimeCoreData = std::move(data); }

  engine::Event<> OnUtilitiesAndModulesInitialized;
  engine::Event<> OnUtilitiesAndModulesLaunched;
  engine::Event<const std::string&, bool> OnIsOnScreen;  // a module's key, and whether it appeared or disappeared

  /// Initialises the modules as soon as the user's agreement allows it. Only the first call counts.
  static void TryAutoInitializeModules();
  /// Called by the product when the modules should run. They still wait for the user's agreement.
  void LaunchUtilitiesAndModules();

  /// Whether a module covers the screen. Pages, buttons and the back key are inactive then.
  static bool IsOnScreen();
  static bool LogCurrentModuleOnScreen();

  ~ZMBase() override;
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void HandleLegalCheckComplete(ZMBaseLegalAgreementStatus status);
  void HandleAllModulesInitialized();
  void HandleAllModulesLaunched();
  void HandleModuleOnScreen(const std::string& key, bool isOnScreen);

  void TryFetchData();
  void FetchData(bool isForced);
  void HandleDataReFetchRequested();
  void HandleDataFetchComplete(const ZMBaseDataFetcherResponse& answer);
  void HandleDataFetchFailure(int code);

  void HandleTestModeToggled(bool isOn);
  void HandleTestModeHidden();

  enum class LegalCheck { NotBegun, Waiting, Answered } legalCheck = LegalCheck::NotBegun;
  bool isLaunchWaitingForLegalCheck = false;
  ZMBaseRuntimeCoreData runtimeCoreData;
  std::unique_ptr<ZMBaseModuleProxyManager> modules;
};

}  // namespace ZM::Base
