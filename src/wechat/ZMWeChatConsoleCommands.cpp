#include "wechat/ZMWeChatConsoleCommands.h"

#include "wechat/ZMWeChat.h"
#include "wechat/ZMWeChatLogger.h"

namespace ZM::WeChat {

void ZMWeChatConsoleCommands::LogWechatLaunchAppData() {
  const std::string data = ZMWeChat::Instance().GetCacheWeChatLaunchAppData();
  ZMWeChatLogger::Log("ZMWeChatConsoleCommands", data.empty() ? "Launch App Data is Null!" : "Launch App Data:" + data);
}

}  // namespace ZM::WeChat
