#pragma once

#include "common/log/ZMLogger.h"

#include <fmt/format.h>

namespace ZM::Account {

/// Logs for the account. Tokens, passwords, codes, numbers, addresses and names must never be passed to it.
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
