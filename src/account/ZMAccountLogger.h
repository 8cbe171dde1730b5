#pragma once

#include "common/log/ColoredLogger.h"

namespace ZM::Account {

/// Logs for the account. Tokens, passwords, codes, numbers, addresses and names must never be passed to it.
struct ZMAccountLogger : ZM::ColoredLogger<ZMAccountLogger> {
  static constexpr std::string_view color = "magenta";
};

}  // namespace ZM::Account
