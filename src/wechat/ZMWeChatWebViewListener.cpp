#include "wechat/ZMWeChatWebViewListener.h"

#include "common/text/TextTools.h"
#include "engine/web/WebRequest.h"
#include "framework/proxies/ZMBaseWeChatProxyManager.h"
#include "ui-services/webview/ZMBaseWebView.h"
#include "wechat/ZMWeChat.h"
#include "wechat/ZMWeChatLogger.h"

#include <boost/algorithm/string/predicate.hpp>

namespace ZM::WeChat {
namespace {

using Base::WebView::MessageArguments;
using Base::WebView::ZMBaseWebView;
using Base::WebView::ZMBaseWebViewJavaScriptPayload;

constexpr auto kTag = "ZMWeChatWebViewCallbackListener";

/// Returns the unchanged text after the first "=", which may be an address with a query, or a picture.
std::string RawValue(const std::string& rawMessage) { return rawMessage.substr(rawMessage.find('=') + 1); }

void ShareImageUrl(const std::string& rawMessage, void (ZMWeChat::*share)(const std::string&)) {
  const std::string url = RawValue(rawMessage);
  if (url.starts_with("http://") || url.starts_with("https://")) (ZMWeChat::Instance().*share)(url);
}

using ShareUrl = void (ZMWeChat::*)(const std::string&, const std::string&, const std::string&, const std::string&);
void SharePage(const MessageArguments& arguments, const char* to, ShareUrl share) {
  std::string values[4];
  bool isComplete = true;
  for (int i = 0; const char* name : {"title", "description", "url", "urlImage"}) {
    const std::string* value = arguments.Find(name);
    if (!value) return;
    values[i] = Inkleaf::Trimmed(*value);
    if (i == 3) values[i] = values[i].substr(0, values[i].rfind('?'));
    isComplete = isComplete && !values[i++].empty();
  }
  const std::string fields = fmt::format("{} description: {} url: {} urlImage: {}", values[0], values[1],
                                         engine::AddressForLog(values[2]), engine::AddressForLog(values[3]));
  if (!isComplete) {
    return ZMWeChatLogger::LogError(kTag,
                                    fmt::format("Missing parameters for WeChat sharing to {}: title: {}", to, fields));
  }
  ZMWeChatLogger::Log(kTag, fmt::format("Share url to {} title: {}", to, fields));
  (ZMWeChat::Instance().*share)(values[0], values[1], values[2], values[3]);
}

void OpenMiniProgram(const MessageArguments& arguments) {
  const std::string *id = arguments.Find("id"), *path = arguments.Find("path");
  if (id && path) ZMWeChat::Instance().OpenWeChatMiniProgram(*id, *path);
}

void HandleOnWebViewMessageReceived(const std::string& rawMessage, const std::string& messagePath,
                                    const MessageArguments& arguments) {
  if (arguments.empty()) return;
  const auto is = [&](const char* command) { return boost::iequals(messagePath, command); };
  if (is("WeChatShareImageUrlToFriend")) return ShareImageUrl(rawMessage, &ZMWeChat::ShareImageUrlToFriend);
  if (is("WeChatShareImageUrlToMoments")) return ShareImageUrl(rawMessage, &ZMWeChat::ShareImageUrlToMoments);
  if (is("WeChatShareUrlToFriend")) return SharePage(arguments, "friend", &ZMWeChat::ShareUrlToFriend);
  if (is("WeChatShareUrlToMoments")) return SharePage(arguments, "moments", &ZMWeChat::ShareUrlToMoments);
  if (is("WeChatShareToFriend")) return ZMWeChat::Instance().ShareImageToFriend(RawValue(rawMessage));
  if (is("WeChatShareToMoments")) return ZMWeChat::Instance().ShareImageToMoments(RawValue(rawMessage));
  if (is("WeChatMiniProgram")) OpenMiniProgram(arguments);
}

}  // namespace

void ZMWeChatWebViewListener::Initialize() {
  ZMBaseWebView::OnWebViewMessageReceived().Add(HandleOnWebViewMessageReceived);
  auto& proxy = Base::WeChat::ZMBaseWeChatProxyManager::Instance();
  proxy.OnShareToFriendSucceed.Add(+[] { SendWeChatShareStatusToWebView("WeChatShareToFriend"); });
  proxy.OnShareToMomentsSucceed.Add(+[] { SendWeChatShareStatusToWebView("WeChatShareToMoments"); });
}

void ZMWeChatWebViewListener::SendWeChatShareStatusToWebView(const std::string& shareType) {
  ZMBaseWebView::AddJavaScript(
      "function notify2H5(msg) {const event = new CustomEvent('AppNotify', {detail: msg,});"
      "window.dispatchEvent(event);}");
  // Scripts run in the order of these calls.
  ZMBaseWebView::EvaluateJavaScript(
      "notify2H5('wechat_sharing=" + shareType + "')", +[](const ZMBaseWebViewJavaScriptPayload& result) {
        ZMWeChatLogger::Log(
            "ZMWeChatWebViewNotifyListener",
            fmt::format("Identifier: {} ResultCode: {} Data: {}", result.identifier, result.resultCode, result.data));
      });
}

}  // namespace ZM::WeChat
