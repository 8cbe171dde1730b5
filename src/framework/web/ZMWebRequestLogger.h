#pragma once

#include "common/log/ColoredLogger.h"

namespace ZM::Base {

/// The log of web requests. It never contains answers or the query of an address.
struct ZMWebRequestLogger : ZM::ColoredLogger<ZMWebRequestLogger> {
  static constexpr std::string_view color = "teal";
};

}  // namespace ZM::Base
