#pragma once

#include "analytics/privacy/PrivacyPages.h"
#include "ui-services/webview/ZMBaseWebView.h"

namespace ZM::Base::WebView {

/// Lets the analytics module, which is in a lower layer, use the web view.
class PrivacyPagesInWebView : public Inkleaf::IPrivacyPages {
 public:
  Place Open(const std::string& url, engine::Callback<> onClosed) override {
    Place elsewhere = Place::Nowhere;  // stays so if another web view is already open
    ZMBaseWebView::OnURLOpenedInBrowser().Add(this, [&](const std::string&) { elsewhere = Place::Browser; });
    const int id = ZMBaseWebView::OpenWebView(url);
    ZMBaseWebView::OnURLOpenedInBrowser().RemoveAllOf(this);
    if (id < 0) return elsewhere;
    ZMBaseWebView::OnWebViewClosed().Add(this, [this, onClosed](int) {
      ZMBaseWebView::OnWebViewClosed().RemoveAllOf(this);
      onClosed();
    });
    return Place::WebView;
  }
};
ENGINE_DESCRIBE(PrivacyPagesInWebView, (Inkleaf::IPrivacyPages), ())

}  // namespace ZM::Base::WebView
