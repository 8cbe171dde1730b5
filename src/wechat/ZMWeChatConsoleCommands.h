#pragma once

#include "framework/testmode/ZMConsole.h"

namespace ZM::WeChat {

class ZMWeChatConsoleCommands : public Base::IZMConsoleCommands {
 public:
  static void LogWechatLaunchAppData();

  std::vector<Command> Commands() const override {
    return {{"LogWechatLaunchAppData", "Log what WeChat has opened the application with", LogWechatLaunchAppData}};
  }
};
ENGINE_DESCRIBE(ZMWeChatConsoleCommands, (Base::IZMConsoleCommands), ())

}  // namespace ZM::WeChat
