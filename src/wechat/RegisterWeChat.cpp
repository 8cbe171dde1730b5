#include "engine/fields/RegisterClass.h"
#include "wechat/ZMBaseWeChatProxy.h"
#include "wechat/ZMWeChatConsoleCommands.h"

void RegisterWeChat() {
  using namespace ZM::WeChat;
  engine::RegisterClasses<ZMBaseWeChatProxy, ZMWeChatConsoleCommands, ZMWeChatRuntimeHelper>();
}
