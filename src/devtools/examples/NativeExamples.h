#pragma once

#include "engine/ui/InputField.h"
#include "engine/ui/Toggle.h"
#include "framework/deeplinks/IZMDeepLinker.h"

namespace Inkleaf {

/// Tries the dialogs of the device's own system.
class ZMNativeUtilityDemo : public engine::Component {
 public:
  engine::Ref<engine::InputField> amountField, titleField, messageField;
  engine::Ref<engine::Toggle> cancelToggle;
  engine::Ref<engine::Text> userResponseField, cellularDataStateField;

  void ShowActionSheet();
  void ShowPopup();
  void ShowImagePicker();

  void OnStarted() override;

 private:
  engine::Routine ShowCellularDataState();
};
ENGINE_DESCRIBE(ZMNativeUtilityDemo, (engine::Component),
                (amountField, titleField, messageField, cancelToggle, userResponseField, cellularDataStateField,
                 ShowActionSheet, ShowPopup, ShowImagePicker))

/// Opens a page in each of the ways in which the screen may be turned for it.
class WebViewOrientationExample : public engine::Component {
 public:
  void OpenWebViewFollowApp();
  void OpenWebViewLandscape();
  void OpenWebViewPortrait();
};
ENGINE_DESCRIBE(WebViewOrientationExample, (engine::Component),
                (OpenWebViewFollowApp, OpenWebViewLandscape, OpenWebViewPortrait))

/// Tells of a link that leads to it: ./run --link inkleaf://TestAccessPoint --log
class ZMDeepLinkerTestAccessPoint : public ZM::Base::IZMDeepLinker {
 public:
  std::string AccessPoint() const override { return "TestAccessPoint"; }
  void OnAccessPointTriggered() override;
};
ENGINE_DESCRIBE(ZMDeepLinkerTestAccessPoint, (ZM::Base::IZMDeepLinker), ())

}  // namespace Inkleaf
