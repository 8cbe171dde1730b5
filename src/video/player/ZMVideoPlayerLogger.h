#pragma once

#include "common/log/ZMLogger.h"

namespace Inkleaf {

/// The players' voice in the log.
struct ZMVideoPlayerLogger {
  static constexpr const char* tag = "<color=green>ZMVideoPlayer</color>";

  static void Log(const std::string& message) { ZMLogger::Log(tag, message); }
  static void LogError(const std::string& message) { ZMLogger::LogError(tag, "<color=red>" + message + "</color>"); }
};

}  // namespace Inkleaf
