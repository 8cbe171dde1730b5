#pragma once

#include "engine/scene/World.h"
#include "framework/modules/IZMBaseModuleProxy.h"
#include "parents/about/ZMMyCenterAboutUsSubService.h"
#include "parents/centre/ZMMyCenterMarketingPopup.h"
#include "parents/centre/ZMMyCenterSupportSubService.h"
#include "parents/centre/ZMMyCenterUI.h"
#include "parents/news/ZMMyCenterNewsPage.h"

#include <memory>

namespace Inkleaf {

/// The parents' centre: a page behind the parents' lock, to which modules add buttons for their services. See
/// framework/modules/IServiceImplementer.h.
class ZMMyCenter : public ZM::Base::IZMBaseModuleProxy {
 public:
  // These do nothing while the module isn't launched.
  /// Returns false if the centre is already open, or if another module is on the screen.
  static bool TryOpenMyCenter();
  static void CloseMyCenter();
  static void UnloadMyCenter();
  /// Raised when the page is shown or hidden, also when it is only hidden for a service's page.
  static engine::Event<bool>& OnFullScreenOverlayToggled() {
    struct Toggled : engine::Event<bool> {};
    return engine::World::Get().Part<Toggled>();
  }
  /// Returns whether the page is hidden for a service or another module. It is shown again when that is closed.
  static bool IsMakingRoom();

  // These show and hide the centre's button and the news, for scenes that have no button of their own.
  static void ShowMyCenter() { ToggleEntry(true, false); }
  static void HideMyCenter() { ToggleEntry(false, false); }
  static void ShowMyCenterInstantly() { ToggleEntry(true, true); }
  static void HideMyCenterInstantly() { ToggleEntry(false, true); }
  static void AnimateInNewsPage(bool instantly);
  static void AnimateOutNewsPage(bool instantly);

  std::string GetModuleKey() const override { return "ZMMyCenter"; }
  void Initialize() override;
  void Launch() override;
  bool IsModuleOnScreen() const override;
  bool IsModuleInTheBackground() const override { return isInBackground; }
  bool TryMoveModuleToScreen() override;
  bool TryMoveModuleToBackground() override;

 private:
  static void ToggleEntry(bool show, bool instantly);

  void LoadMyCenter();
  void MakeUI();
  void ListenToServices();
  void Unload();
  bool TryToggleFullScreenOverlay(bool enable);
  void HandleServiceTriggered(const std::string& serviceID, bool serviceEnabled);
  void HandleOverlayToggled(bool shown);
  void HandleBackButton();
  void OnBackendDataReceived(const std::string& data);
  void SendOnScreenEvent();

  engine::Ref<ZMMyCenterUI> ui;  // null while the module is unloaded
  std::string uiTemplate;
  ZMMyCenterNewsPage newsPage;
  ZMMyCenterAboutUsSubService aboutUs;
  ZMMyCenterSupportSubService support;
  std::unique_ptr<ZMMyCenterMarketingPopup> marketingPopup;
  bool isInBackground = false;
  std::string madeRoomFor;  // the service for which the centre's page is hidden
};
ENGINE_DESCRIBE(ZMMyCenter, (ZM::Base::IZMBaseModuleProxy), ())

}  // namespace Inkleaf
