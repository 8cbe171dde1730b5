#pragma once

#include "common/log/ColoredLogger.h"

namespace ZM::Base {

/// The connection's lines in the log have a colour of their own.
struct ZMBaseConnectionLogger : ZM::ColoredLogger<ZMBaseConnectionLogger> {
  static constexpr std::string_view color = "#58DB8F";
};

}  // namespace ZM::Base
