#pragma once

#include <map>
#include <string>

namespace ZM::WeChat {

/// The account's messages about linking WeChat, by name.
struct ZMWeChatMessages {
  static const std::map<std::string, std::string>& GetDictionary();
};

}  // namespace ZM::WeChat
