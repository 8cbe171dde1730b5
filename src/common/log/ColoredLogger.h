#pragma once

#include "common/log/ZMLogger.h"

#include <fmt/format.h>

namespace ZM {

/// A module's lines in the log, with tags in its color and errors in red.
///
///     struct ZMAccountLogger : ColoredLogger<ZMAccountLogger> {
///       static constexpr std::string_view color = "magenta";
///       static constexpr std::string_view name = "ZMAccount";   // where all lines have the same tag
///     };
template <class Module>
struct ColoredLogger {
  static void Log(std::string_view tag, std::string_view message) { ZMLogger::Log(Tag(tag), message); }
  static void LogError(std::string_view tag, std::string_view message) {
    ZMLogger::LogError(Tag(tag), fmt::format("<color=red>{}</color>", message));
  }
  static void Log(std::string_view message) { Log(Module::name, message); }
  static void LogError(std::string_view message) { LogError(Module::name, message); }

  static std::string Tag(std::string_view tag) { return fmt::format("<color={}>{}</color>", Module::color, tag); }
};

}  // namespace ZM
