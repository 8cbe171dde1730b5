#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Inkleaf {

using AnalyticsTexts = std::vector<std::pair<std::string, std::string>>;

/// Writes the lines of the analytics module into the framework's log.
struct ZMAnalyticsLogger {
  static void Log(std::string_view tag, std::string_view message);
  static void LogWarning(std::string_view tag, std::string_view message);
  static void LogError(std::string_view tag, std::string_view message);
  static void LogEventMessage(std::string_view tag, std::string_view message, std::string_view eventName,
                              const AnalyticsTexts& parameters);
};

}  // namespace Inkleaf
