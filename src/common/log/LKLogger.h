#pragma once

#include "common/log/ZMLogger.h"

namespace Inkleaf {

/// The product's log: its lines are coloured and begin with "Inkleaf: ".
struct LKLogger {
  static void Log(LogText message, std::string_view color = "orange");
  static void LogError(LogText message, std::string_view color = "orange");

  // The same functions as in ZMLogger.
  static void Log(LogText tag, LogText message, const engine::Owner* context);
  static void LogError(LogText tag, LogText message, const engine::Owner* context);
  static void LogWarning(LogText tag, LogText message);
  static void LogException(const std::exception& exception);
};

}  // namespace Inkleaf
