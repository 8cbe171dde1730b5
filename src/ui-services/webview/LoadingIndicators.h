#pragma once

#include "engine/native/NativeStandIn.h"
#include "engine/ui/Text.h"

namespace ZM::Base::WebView {

/// A text with animated dots, shown until the first page starts to load.
class ZMBaseWebViewBackgroundLoadingIndicator : public engine::Component {
 public:
  engine::Ref<engine::Text> loadingText;

  void Show(std::string text);
  void Hide() { Object().SetActive(false); }

 private:
  engine::Routine Animate(std::string baseText);
};
ENGINE_DESCRIBE(ZMBaseWebViewBackgroundLoadingIndicator, (engine::Component), (loadingText))

/// Android's native loading indicator. Once enabled, it is also used for later web views.
class ZMBaseWebViewHelperAndroid {
 public:
  static constexpr const char* AndroidJavaClassName = "com.zumoko.pagora.ZMPagoraHelper";
  static ZMBaseWebViewHelperAndroid& Instance();

  void ToggleCustomAndroidLoading(bool enabled);
  void SetLoadingIndicatorText(std::string text) { loadingText = std::move(text); }
  void SetPageLoadingState(bool isLoading);
  void ShowLoadingIndicator();
  void HideLoadingIndicator();
  void HandleOnApplicationPause(bool paused);

 private:
  bool customAndroidLoadingEnabled = false, isShowing = false, isOffScreenByPause = false, isPageLoading = false;
  std::string loadingText;
};

/// Simulates that native class on a desktop.
class NativeLoadingIndicator : public engine::NativeStandIn {
 public:
  NativeLoadingIndicator();

 private:
  void Show(const std::string& text);
  void Hide();

  engine::Ref<engine::SceneObject> shown;
};

}  // namespace ZM::Base::WebView
