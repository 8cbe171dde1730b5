#pragma once

#include "analytics/privacy/PrivacyPages.h"
#include "ui-services/webview/ZMBaseWebView.h"

namespace ZM::Base::WebView {

/// Lends the web view to analytics, which stands below it.
class PrivacyPagesInWebView : public Inkleaf::IPrivacyPages {
 public:
  Place Open(const std::string& url, engine::Callback<> onClosed) override {
    Place elsewhere = Place::Nowhere;  // another page may lie over everything already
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
