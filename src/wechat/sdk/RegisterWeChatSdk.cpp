#include "engine/fields/RegisterClass.h"
#include "engine/native/NativeClasses.h"
#include "wechat/sdk/NativeWeChat.h"
#include "wechat/sdk/ZMWeChatSDKManager.h"

void RegisterWeChatSdk() {
  engine::RegisterClasses<ZM::WeChat::ZMWeChatSDKListener>();
  engine::NativeClasses::Add<ZM::WeChat::NativeWeChat>("com.zumoko.zmwechat.ZMWeChatSDKHelper");
}
