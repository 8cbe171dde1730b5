#pragma once

#include <string>

namespace ZM::WeChat {

/// Handles requests from web pages to share something with WeChat, or to open a mini program. WeChat asks the parent
/// first, and the page is notified when something was shared.
struct ZMWeChatWebViewListener {
  static void Initialize();
  static void SendWeChatShareStatusToWebView(const std::string& shareType);
};

}  // namespace ZM::WeChat
