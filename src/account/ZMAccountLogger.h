#pragma once

#include "common/log/ZMLogger.h"

#include <fmt/format.h>

namespace ZM::Account {

/// The account's voice in the log. Tokens, passwords, codes, numbers, addresses and names are never told.
struct ZMAccountLogger {
  static void Log(std::string_view messengerName, std::string_view message) {
    ZMLogger::Log(Tag(messengerName), message);
  }
  static void LogError(std::string_view messengerName, std::string_view message) {
    ZMLogger::LogError(Tag(messengerName), fmt::format("<color=red>{}</color>", message));
  }

 private:
  static std::string Tag(std::string_view name) { return fmt::format("<color=magenta>{}</color>", name); }
};

}  // namespace ZM::Account
