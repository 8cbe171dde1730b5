#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <string>
#include <vector>

namespace ZM::Base::Utilities {

/// A turning ring over everything. It is requested by access point, and disappears when the last one has released it.
/// Once an awaited request has stalled, a button appears that gives up on it, as the back key does.
struct ZMLoadingPopup {
  /// A wait that ends before the delay (in real seconds) shows nothing. The access point identifies the requester.
  static void ShowPopup(const std::string& accessPoint, double showUIDelay = 0) {
    ShowPopup(accessPoint, true, showUIDelay);
  }
  static void ShowPopup(const std::string& accessPoint, bool isBackgroundEnabled, double showUIDelay);
  /// For a wait that no web request ends, so that there is nothing to give up.
  static void ShowForContent(const std::string& accessPoint, double showUIDelay);
  static void ClosePopup(const std::string& accessPoint);
  static bool IsShowing();

 private:
  static void Show(const std::string& accessPoint, bool isBackgroundEnabled, double showUIDelay);
};

class ZMLoadingPopupController : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> landscapeCanvas, portraitCanvas;
  std::vector<engine::Ref<engine::SceneObject>> _popupBackground;
  std::vector<engine::Ref<engine::SceneObject>> _popupCircle;
  std::vector<engine::Ref<engine::SceneObject>> giveUpButtons;

  void OnFrame() override;
  void GiveUp();
  void ConfigurePopup(bool isBackgroundEnabled);
  void TogglePopupUI(bool isEnable);
  engine::Routine ShowAfter(double realSeconds);

 private:
  friend struct ZMLoadingPopup;
  bool _isBackgroundEnabled = true;
  bool waitsForRequests = false;
};
ENGINE_DESCRIBE(ZMLoadingPopupController, (engine::Component),
                (landscapeCanvas, portraitCanvas, _popupBackground, _popupCircle, giveUpButtons, GiveUp))

/// Turns clockwise.
class UILoadingAnimation : public engine::Component {
 public:
  float _speed = 1;  // degrees a fixed step
  engine::Ref<engine::SceneObject> _circleGroup;

  void OnFixedStep() override;
};
ENGINE_DESCRIBE(UILoadingAnimation, (engine::Component), (_speed, _circleGroup))

}  // namespace ZM::Base::Utilities
