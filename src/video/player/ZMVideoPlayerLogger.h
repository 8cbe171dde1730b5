#pragma once

#include "common/log/ColoredLogger.h"

namespace Inkleaf {

/// Logs for the video players.
struct ZMVideoPlayerLogger : ZM::ColoredLogger<ZMVideoPlayerLogger> {
  static constexpr std::string_view color = "green", name = "ZMVideoPlayer";
};

}  // namespace Inkleaf
