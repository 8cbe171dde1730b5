#pragma once

#include "common/log/ZMLogger.h"

#include <fmt/format.h>

namespace ZM::Base {

/// The voice of web requests in the log. Neither answers nor what follows the "?" of an address are told.
struct ZMWebRequestLogger {
  static void Log(std::string_view tag, std::string_view message) {
    ZMLogger::Log(fmt::format("<color=teal>{}</color>", tag), message);
  }
  static void LogError(std::string_view tag, std::string_view message) {
    ZMLogger::LogError(fmt::format("<color=teal>{}</color>", tag), fmt::format("<color=red>{}</color>", message));
  }
};

}  // namespace ZM::Base
