#pragma once

#include "ui-services/screen/ZMBaseOrientationController.h"
#include "ui-services/webview/ZMBaseWebViewConfig.h"

namespace ZM::Base::WebView {

/// Turns the screen for a page, and back to how it was when this was made.
class ZMBaseWebViewOrientationHelper {
 public:
  /// The address's "webview-orientation" wins over the configuration.
  void OrientAppForWebView(const std::string& url, const ZMBaseWebViewConfig& config, engine::Callback<> then) const;
  void Close(engine::Callback<> then) const;

 private:
  ScreenOrientation defaultScreenOrientation = DeviceOrientation::Current();
};

}  // namespace ZM::Base::WebView
