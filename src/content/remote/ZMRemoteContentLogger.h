#pragma once

#include "common/log/ColoredLogger.h"

namespace ZM::Common::RemoteContent {

struct ZMRemoteContentLogger : ZM::ColoredLogger<ZMRemoteContentLogger> {
  static constexpr std::string_view color = "green", name = "ZMRemoteContent";
};

}  // namespace ZM::Common::RemoteContent
