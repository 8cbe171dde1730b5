#pragma once

#include "common/log/ZMLogger.h"

namespace ZM::RuvoVoice {

/// The speech service's lines in the log. What a child has said is never among them.
struct RuvoVoiceLogger {
  static constexpr const char* tag = "<color=yellow>RuvoVoice</color>";

  static void Log(const std::string& message) { ZMLogger::Log(tag, message); }
  static void LogError(const std::string& message) { ZMLogger::LogError(tag, "<color=red>" + message + "</color>"); }
};

}  // namespace ZM::RuvoVoice
