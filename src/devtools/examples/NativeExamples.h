/*
 * Declares three components for trying out platform features by hand: dialogs, web pages and a
 * deep link. The first two name their members again in ENGINE_DESCRIBE, so a renamed member has to
 * change in both places.
 */
#pragma once

#include "engine/ui/InputField.h"
#include "engine/ui/Toggle.h"
#include "framework/deeplinks/IZMDeepLinker.h"

namespace Inkleaf {

/// Tests the operating system's dialogs.
class ZMNativeUtilityDemo : public engine::Component {
 public:
  // The amount sets the number of options in the action sheet. The title and the message go to
  // both the sheet and the popup.
  engine::Ref<engine::InputField> amountField, titleField, messageField;
  // Read when a dialog opens, so a later change affects only the next dialog.
  engine::Ref<engine::Toggle> cancelToggle;
  // The first shows the latest answer of a dialog; the second is rewritten every second by
  // ShowCellularDataState.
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

/// Opens web pages with each orientation setting.
class WebViewOrientationExample : public engine::Component {
 public:
  void OpenWebViewFollowApp();
  void OpenWebViewLandscape();
  void OpenWebViewPortrait();
};
ENGINE_DESCRIBE(WebViewOrientationExample, (engine::Component),
                (OpenWebViewFollowApp, OpenWebViewLandscape, OpenWebViewPortrait))

/// Logs when a deep link opens it: ./run --link inkleaf://TestAccessPoint --log
class ZMDeepLinkerTestAccessPoint : public ZM::Base::IZMDeepLinker {
 public:
  std::string AccessPoint() const override { return "TestAccessPoint"; }
  void OnAccessPointTriggered() override;
};
ENGINE_DESCRIBE(ZMDeepLinkerTestAccessPoint, (ZM::Base::IZMDeepLinker), ())

}  // namespace Inkleaf
