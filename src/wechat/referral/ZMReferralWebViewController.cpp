#include "wechat/referral/ZMReferralWebViewController.h"

#include "common/text/TextTools.h"
#include "engine/page/WebPage.h"
#include "framework/proxies/ZMBaseAccountProxyManager.h"
#include "framework/proxies/ZMBaseWeChatProxyManager.h"
#include "framework/web/ZMWebRequestUtils.h"
#include "wechat/referral/ZMReferralLogger.h"

#include <boost/algorithm/string/predicate.hpp>

namespace Inkleaf {

using namespace ZM::Base;
using WebView::ZMBaseWebView;

namespace {

constexpr auto kTag = "ZMReferralWebViewController";

ZM::Base::Account::IZMBaseAccountProxy& Account() { return ZM::Base::Account::ZMBaseAccountProxyManager::Instance(); }

}  // namespace

engine::WebFields ZMReferralWebViewController::Facts() {
  const bool hasWeChat = ZM::Base::WeChat::ZMBaseWeChatProxyManager::Instance().IsWeChatAppInstalled();
  return {{"isWeChatInstalled", hasWeChat ? "True" : "False"},
          {"accountType", std::to_string(Account().GetUserAccountTypeInt())}};
}

void ZMReferralWebViewController::OpenWebView(const std::string& url, bool shouldAddTokenToUrl) {
  if (url.empty() || url == currentUrl) return;
  const bool isOurs = engine::WebPage::IsOurs(url);
  engine::WebFields parameters = Facts();
  if (shouldAddTokenToUrl && isOurs) parameters.emplace_back("zmtoken", Account().GetAccountToken());
  const std::string address = ZMWebRequestUtils::AddParametersToUrl(url, parameters);

  if (isOurs && ZMBaseWebView::CurrentWebViewID() >= 0) {
    ZMBaseWebView::OpenPageInCurrentWebView(address);
  } else if (ZMBaseWebView::OpenCustomizedWebView(
                 address, {.webViewOrientation = WebView::WebViewOrientation::Portrait,
                           .useCustomToolbarOnIOS = true,
                           .clearCookiesBeforeShow = true,
                           .clearCookiesAfterShow = true,
                           .toolbarColorConfig = {{.toolbarTextColor = {0.21f, 0.21f, 0.21f},
                                                   .toolbarBackgroundColor = {1, 1, 1}}}}) < 0) {
    return;  // the page was opened in the user's browser
  }
  if (!IsShowingReferralPage()) {
    ZMBaseWebView::OnWebViewMessageReceived().Add(this, &ZMReferralWebViewController::HandleMessage);
    ZMBaseWebView::OnWebViewClosed().Add(this, &ZMReferralWebViewController::HandleClosed);
  }
  currentUrl = url;
  OnWebViewOpened();
}

void ZMReferralWebViewController::HandleClosed(int) {
  ZMBaseWebView::OnWebViewMessageReceived().RemoveAllOf(this);
  ZMBaseWebView::OnWebViewClosed().RemoveAllOf(this);
  currentUrl.clear();
  OnWebViewClosed();
}

void ZMReferralWebViewController::HandleMessage(const std::string& rawMessage, const std::string& messagePath,
                                                const WebView::MessageArguments& arguments) {
  const std::string shown = engine::AddressForLog(rawMessage);  // the rest may hold a token
  ZMReferralLogger::Log(kTag, "Received WebView Message: " + shown);
  if (arguments.empty()) {
    return ZMReferralLogger::LogError(kTag, "No Arguments Found for webview callback. Raw message: " + shown);
  }
  if (IsBlank(rawMessage.substr(rawMessage.find('=') + 1))) {
    return ZMReferralLogger::LogError(kTag, "No usable data found from webview callback " + shown);
  }
  if (boost::istarts_with(messagePath, "WeChat")) return;  // handled by the WeChat module
  if (!boost::iequals(messagePath, "weblogin")) {
    return ZMReferralLogger::LogError(kTag, "Undeclared Action Found for webview callback. Raw message: " + shown);
  }
  const std::string* region = arguments.Find("region");
  if (!region) return ZMReferralLogger::LogError(kTag, "account region: " + shown);
  if (!engine::WebPage::IsOurs(ZMBaseWebView::CurrentWebPageUrl())) return;
  const std::string *ruvo = arguments.Find("ruvotoken"), *zumoko = arguments.Find("zmtoken");
  const std::string* token = ruvo && !IsBlank(*ruvo) ? ruvo : zumoko;
  OnLoginWithTokenRequested(token ? *token : "", *region);
}

}  // namespace Inkleaf
