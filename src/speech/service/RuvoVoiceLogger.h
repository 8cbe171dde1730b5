#pragma once

#include "common/log/ColoredLogger.h"

namespace ZM::RuvoVoice {

/// Logs for the speech service. Never log what a child has said.
struct RuvoVoiceLogger : ZM::ColoredLogger<RuvoVoiceLogger> {
  static constexpr std::string_view color = "yellow", name = "RuvoVoice";
};

}  // namespace ZM::RuvoVoice
