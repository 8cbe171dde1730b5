#pragma once

#include "common/log/ColoredLogger.h"

namespace Inkleaf {

/// The players' voice in the log.
struct ZMVideoPlayerLogger : ZM::ColoredLogger<ZMVideoPlayerLogger> {
  static constexpr std::string_view color = "green", name = "ZMVideoPlayer";
};

}  // namespace Inkleaf
