#pragma once

#include "common/log/ZMLogger.h"

#include <fmt/format.h>

namespace ZM::Base {

/// The log of web requests. It never contains answers or the query of an address.
struct ZMWebRequestLogger {
  static void Log(std::string_view tag, std::string_view message) {
    ZMLogger::Log(fmt::format("<color=teal>{}</color>", tag), message);
  }
  static void LogError(std::string_view tag, std::string_view message) {
    ZMLogger::LogError(fmt::format("<color=teal>{}</color>", tag), fmt::format("<color=red>{}</color>", message));
  }
};

}  // namespace ZM::Base
