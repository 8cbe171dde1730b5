#pragma once

#include "app/start/ZMStarterPlayer.h"
#include "framework/proxies/ZMBaseStarterProxyManager.h"

namespace Inkleaf {

/// The first scene: plays the intro once the modules are initialised, loads the next scene, and covers it until Release
/// is called. ZMBaseStarterProxyManager raises its events for lower layers.
class ZMStarter : public engine::Component {
 public:
  engine::Ref<ZMStarterPlayer> player;
  engine::Ref<ZMStarterFader> backgroundFader;
  engine::Ref<engine::SceneObject> waiting;  // a loading ring

  static engine::Ref<ZMStarter> Instance();
  static bool IsPresent() { return static_cast<bool>(Instance()); }

  bool IsReleasePending() const { return isReleasePending; }
  /// Fades out and unloads this scene.
  void Release();

  void OnStarted() override;

 private:
  engine::Routine PlayIntro();
  engine::Routine FadeAway();

  bool isReleasePending = false;
};
ENGINE_DESCRIBE(ZMStarter, (engine::Component), (player, backgroundFader, waiting))

class ZMStarterProxy : public ZM::Base::IStarterProxy {
 public:
  engine::Event<> OnReleaseComplete;  // raised when the starter's scene is unloaded

  static ZMStarterProxy& Instance();
  bool IsAllModulesInitialized() const { return isAllModulesInitialized; }

  void Initialize() override;
  bool IsShowingIntro() const override;

 private:
  friend class ZMStarter;
  engine::Ref<ZMStarter> starter;
  bool isAllModulesInitialized = false;
};
ENGINE_DESCRIBE(ZMStarterProxy, (ZM::Base::IStarterProxy), ())

}  // namespace Inkleaf
