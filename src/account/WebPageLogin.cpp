#include "account/WebPageLogin.h"

#include "account/ZMAccountLogger.h"
#include "account/family/ZMAccountManager.h"
#include "common/text/TextTools.h"
#include "engine/base/Utf8.h"
#include "engine/page/WebPage.h"
#include "ui-services/webview/ZMBaseWebView.h"

namespace ZM::Account {
namespace {

using Base::WebView::MessageArguments;
using Base::WebView::ZMBaseWebView;

constexpr const char* kTag = "ZMAccountWebViewCallbackListener";

void HandleMessage(const std::string&, const std::string& path, const MessageArguments& arguments) {
  if (arguments.empty() || engine::utf8::Lowered(path) != "weblogin") return;
  if (!engine::WebPage::IsOurs(ZMBaseWebView::CurrentWebPageUrl())) {
    return ZMAccountLogger::Log(kTag, "A page that is not ours has tried to sign somebody in");
  }
  const std::string* token = arguments.Find("ruvotoken");
  if (!token || Inkleaf::Trimmed(*token).empty()) token = arguments.Find("zmtoken");
  if (!token) return;
  ZMAccountLogger::Log(kTag, "Received token for login from webview");
  ZMAccountManager::Instance().LoginWithToken(*token, Base::ZMBaseRegion::China, {});
}

}  // namespace

void WebPageLogin::Initialize() { ZMBaseWebView::OnWebViewMessageReceived().Add(this, HandleMessage); }

}  // namespace ZM::Account
