#pragma once

#include "engine/base/Event.h"
#include "engine/web/WebRequest.h"
#include "ui-services/webview/ZMBaseWebView.h"

namespace Inkleaf {

/// Shows one page of the referral programme at a time, and takes over a sign-in from it.
class ZMReferralWebViewController : public engine::Owner {
 public:
  engine::Event<> OnWebViewOpened, OnWebViewClosed;
  engine::Event<const std::string&, const std::string&> OnLoginWithTokenRequested;  // token, region

  /// In place of the page that is open, whoever has opened that. The account's token goes to pages of our own servers
  /// only.
  void OpenWebView(const std::string& url, bool shouldAddTokenToUrl);
  bool IsShowingReferralPage() const { return !currentUrl.empty(); }
  /// As the caller gave it; empty while no page is open.
  const std::string& CurrentUrl() const { return currentUrl; }

  /// What each of these pages is told of the device and the account.
  static engine::WebFields Facts();

 private:
  void HandleMessage(const std::string& rawMessage, const std::string& messagePath,
                     const ZM::Base::WebView::MessageArguments& arguments);
  void HandleClosed(int);

  std::string currentUrl;
};

}  // namespace Inkleaf
