#pragma once

#include "common/log/ZMLogger.h"

namespace ZM::Base {

/// The connection's lines in the log have a colour of their own.
struct ZMBaseConnectionLogger {
  static constexpr std::string_view moduleColor = "<color=#58DB8F>";

  static void Log(std::string_view messengerName, std::string_view message) {
    ZMLogger::Log(Tag(messengerName), message);
  }
  static void LogError(std::string_view messengerName, std::string_view message) {
    ZMLogger::LogError(Tag(messengerName), fmt::format("<color=red>{}</color>", message));
  }

 private:
  static std::string Tag(std::string_view messengerName) {
    return fmt::format("{}{}</color>", moduleColor, messengerName);
  }
};

}  // namespace ZM::Base
