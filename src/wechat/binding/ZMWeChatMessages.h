#pragma once

#include <map>
#include <string>

namespace ZM::WeChat {

/// What the account says about linking WeChat, by name.
struct ZMWeChatMessages {
  static const std::map<std::string, std::string>& GetDictionary();
};

}  // namespace ZM::WeChat
