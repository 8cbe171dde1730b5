#pragma once

#include "common/log/ColoredLogger.h"

namespace ZM::RuvoVoice {

/// The speech service's lines in the log. What a child has said is never among them.
struct RuvoVoiceLogger : ZM::ColoredLogger<RuvoVoiceLogger> {
  static constexpr std::string_view color = "yellow", name = "RuvoVoice";
};

}  // namespace ZM::RuvoVoice
