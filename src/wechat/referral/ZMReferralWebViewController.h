#pragma once

#include "engine/base/Event.h"
#include "engine/web/WebRequest.h"
#include "ui-services/webview/ZMBaseWebView.h"

namespace Inkleaf {

/// Shows the pages of the referral programme, one at a time. A page can request to sign in with a token.
class ZMReferralWebViewController : public engine::Owner {
 public:
  engine::Event<> OnWebViewOpened, OnWebViewClosed;
  engine::Event<const std::string&, const std::string&> OnLoginWithTokenRequested;  // token, region

  /// Opens the page in the current web view, if there is one. The account's token is only added for pages on our own
  /// servers.
  void OpenWebView(const std::string& url, bool shouldAddTokenToUrl);
  bool IsShowingReferralPage() const { return !currentUrl.empty(); }
  /// Returns the address that was passed to OpenWebView; empty while no page is open.
  const std::string& CurrentUrl() const { return currentUrl; }

  /// Returns the parameters about the device and the account that each page gets.
  static engine::WebFields Facts();

 private:
  void HandleMessage(const std::string& rawMessage, const std::string& messagePath,
                     const ZM::Base::WebView::MessageArguments& arguments);
  void HandleClosed(int);

  std::string currentUrl;
};

}  // namespace Inkleaf
