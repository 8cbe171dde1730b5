#pragma once

#include "engine/base/Color.h"

#include <optional>
#include <string>

namespace ZM::Base::WebView {

enum class WebViewOrientation { FollowApp, Portrait, Landscape };

/// How a web view looks and behaves. Blank texts are the usual ones, translated.
struct ZMBaseWebViewConfig {
  struct ToolbarColorConfiguration {
    engine::Color toolbarTextColor;
    engine::Color toolbarBackgroundColor;
  };

  WebViewOrientation webViewOrientation = WebViewOrientation::FollowApp;  // unless the address defines it
  engine::Color safeAreaBorderColor =
      engine::Color::Parse("paper").value_or(engine::Color());  // until the page is seen, too
  bool enableWebPageSafeArea = true;
  bool showToolbar = true;
  bool useCustomToolbarOnIOS = false;
  bool longPressContextMenuEnabled = true;
  bool enableAndroidBackButton = true;  // the back key goes back a page, and on the first one closes the web view
  bool showToolbarNavigationButtons = true;
  bool clearCookiesBeforeShow = false;
  bool clearCookiesAfterShow = false;
  bool cleanCacheBeforeShow = false;
  bool cleanCacheAfterShow = false;
  bool disableToolbarForwardButton = false;
  std::string doneButtonText;
  bool showLoadingIndicator = true;
  bool customAndroidLoadingIndicator = false;
  std::string loadingIndicatorText;
  std::optional<ToolbarColorConfiguration> toolbarColorConfig;
};

}  // namespace ZM::Base::WebView
