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
  engine::Event<> OnParentsLockToggled;  // the lock opens, or closes without being passed
  engine::Event<> OnShowFullScreenOverlay, OnHideFullScreenOverlay;

  /// The page is shown, or the parents' lock before it.
  bool IsShowing() const { return isShowing; }

  // Of two services with one id the first stays.
  void AddPrimaryService(const std::string& id, int order, engine::SceneObject& button);
  void AddSecondaryServiceButton(const std::string& id, int order, engine::SceneObject& face,
                                 const engine::Callback<>& onClick);
  void AddCustomSecondaryServiceButton(const std::string& id, int order, engine::SceneObject& button);
  void RemoveServiceObject(const std::string& id);

  void ToggleSettingsButton(bool show, bool instantly);
  /// Shows the lock, and then the page. False if another module is on the screen.
  bool OnOpenCenterButtonPressed();
  void ShowFullScreenOverlay();
  void HideFullScreenOverlay();

  /// Goes on where another one stops, which was made for the screen before it was turned.
  void TakeOver(ZMMyCenterUI& other);

  // The button that opens it makes room for another module's page.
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
  /// Lets a rectangle reach further down than its safe area: `anchorMin` is the part of its parent below it.
  static void IgnoreSafeAreaHeightForRect(engine::Rectangle& target, float anchorMin) {
    engine::Anchor anchor = target.anchor;
    anchor.min.y = anchorMin;
    target.SetAnchor(anchor);
  }
};

}  // namespace Inkleaf
