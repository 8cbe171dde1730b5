#pragma once

#include "common/log/ZMLogger.h"

namespace ZM::Common::RemoteContent {

struct ZMRemoteContentLogger {
  static constexpr const char* tag = "<color=green>ZMRemoteContent</color>";

  static void Log(const std::string& message) { ZMLogger::Log(tag, message); }
  static void LogError(const std::string& message) { ZMLogger::LogError(tag, "<color=red>" + message + "</color>"); }
};

}  // namespace ZM::Common::RemoteContent
