#pragma once

#include "analytics/privacy/PrivacyPages.h"
#include "ui-services/webview/ZMBaseWebView.h"

namespace ZM::Base::WebView {

/// Lends the web view to analytics, which stands below it.
class PrivacyPagesInWebView : public Inkleaf::IPrivacyPages {
 public:
  bool Open(const std::string& url, engine::Callback<> onClosed) override {
    if (ZMBaseWebView::OpenWebView(url) < 0) return false;
    ZMBaseWebView::OnWebViewClosed().Add(this, [this, onClosed](int) {
      ZMBaseWebView::OnWebViewClosed().RemoveAllOf(this);
      onClosed();
    });
    return true;
  }
};
ENGINE_DESCRIBE(PrivacyPagesInWebView, (Inkleaf::IPrivacyPages), ())

}  // namespace ZM::Base::WebView
