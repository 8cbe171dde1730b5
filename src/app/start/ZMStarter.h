#pragma once

#include "app/start/ZMStarterPlayer.h"
#include "framework/proxies/ZMBaseStarterProxyManager.h"

namespace Inkleaf {

/// The first scene: once the modules are initialised it plays the intro, adds the next scene, and covers that until it
/// is released. Others hear of it through ZMBaseStarterProxyManager.
class ZMStarter : public engine::Component {
 public:
  engine::Ref<ZMStarterPlayer> player;
  engine::Ref<ZMStarterFader> backgroundFader;
  engine::Ref<engine::SceneObject> waiting;  // a ring

  static engine::Ref<ZMStarter> Instance();
  static bool IsPresent() { return static_cast<bool>(Instance()); }

  bool IsReleasePending() const { return isReleasePending; }
  /// Fades away, and unloads its scene.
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
  engine::Event<> OnReleaseComplete;  // the starter's scene is gone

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
