#pragma once

#include <string>

namespace ZM::WeChat {

/// What a web page may ask of WeChat: to share something, or to open a mini program. WeChat asks the parent first, and
/// the page is told when something was shared.
struct ZMWeChatWebViewListener {
  static void Initialize();
  static void SendWeChatShareStatusToWebView(const std::string& shareType);
};

}  // namespace ZM::WeChat
