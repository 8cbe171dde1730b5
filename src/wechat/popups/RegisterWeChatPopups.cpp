/*
 * Registers the component classes of the WeChat popups with the engine in one call.
 */
#include "engine/fields/RegisterClass.h"
#include "wechat/ZMWeChatLogger.h"
#include "wechat/popups/ZMWeChatCustomPopup.h"
#include "wechat/popups/ZMWeChatPopup.h"

void RegisterWeChatPopups() {
  using namespace ZM::WeChat;
  engine::RegisterClasses<ZMWeChatCustomPopup, ZMWeChatLanguageTextSnippet, ZMWeChatPopup>();
}
