#pragma once

#include "ui-services/screen/ZMBaseOrientationController.h"
#include "ui-services/webview/ZMBaseWebViewConfig.h"

namespace ZM::Base::WebView {

/// Rotates the screen for a page. Close restores the orientation at the time when this object was created.
class ZMBaseWebViewOrientationHelper {
 public:
  /// The parameter "webview-orientation" in the address has priority over the configuration.
  void OrientAppForWebView(const std::string& url, const ZMBaseWebViewConfig& config, engine::Callback<> then) const;
  void Close(engine::Callback<> then) const;

 private:
  ScreenOrientation defaultScreenOrientation = DeviceOrientation::Current();
};

}  // namespace ZM::Base::WebView
