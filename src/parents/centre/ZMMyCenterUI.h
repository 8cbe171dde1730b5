#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "parents/centre/PoppingEntry.h"
#include "parents/centre/ServiceObjectController.h"

namespace Inkleaf {

/// The graphics of the parents' centre: its page with the services, and a button that opens it.
class ZMMyCenterUI : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> fullScreenOverlay;
  engine::Ref<engine::Button> closeCenterButton;
  engine::Ref<ServiceObjectController> primaryServiceObjectController;
  engine::Ref<SecondaryServiceObjectController> secondaryServiceObjectController;
  engine::Ref<engine::ScrollView> scrollRect;
  engine::Ref<OpenCenterButton> openCenterButton;

  engine::Event<> OnAndroidBackButtonPressed;
  engine::Event<> OnParentsLockToggled;  // raised when the lock is opened, or closed without being passed
  engine::Event<> OnShowFullScreenOverlay, OnHideFullScreenOverlay;

  /// Returns whether the page or the parents' lock before it is shown.
  bool IsShowing() const { return isShowing; }

  // These ignore a service whose id already exists.
  void AddPrimaryService(const std::string& id, int order, engine::SceneObject& button);
  void AddSecondaryServiceButton(const std::string& id, int order, engine::SceneObject& face,
                                 const engine::Callback<>& onClick);
  void AddCustomSecondaryServiceButton(const std::string& id, int order, engine::SceneObject& button);
  void RemoveServiceObject(const std::string& id);

  void ToggleSettingsButton(bool show, bool instantly);
  /// Shows the parents' lock, and then the page. Returns false if another module is on the screen.
  bool OnOpenCenterButtonPressed();
  void ShowFullScreenOverlay();
  void HideFullScreenOverlay();

  /// Takes over the state of the previous UI, which was made for the other screen orientation.
  void TakeOver(ZMMyCenterUI& other);

  // These hide and show the centre's button while another module's page is open.
  void SendToBackground();
  void ReturnToForeground();

  bool IsWaitingForLock() const { return isWaitingForLock; }

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  bool IsNew(const std::string& id) const;
  void HandleLock(bool passed);

  bool isShowing = false, isWaitingForLock = false, isOpenMyCenterButtonActive = false;
  bool multiTouchStateWhenOpened = true;
};
ENGINE_DESCRIBE(ZMMyCenterUI, (engine::Component),
                (fullScreenOverlay, closeCenterButton, primaryServiceObjectController, secondaryServiceObjectController,
                 scrollRect, openCenterButton))

struct ZMMyCenterCoreUtils {
  /// Extends a rectangle beyond the bottom of the safe area. `anchorMin` is its lower edge as a fraction of the
  /// parent's height.
  static void IgnoreSafeAreaHeightForRect(engine::Rectangle& target, float anchorMin) {
    engine::Anchor anchor = target.anchor;
    anchor.min.y = anchorMin;
    target.SetAnchor(anchor);
  }
};

}  // namespace Inkleaf
