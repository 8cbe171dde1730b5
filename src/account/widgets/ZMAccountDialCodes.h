#pragma once

#include <string_view>

namespace ZM::Account {

struct ZMAccountDialCodes {
  /// Whether a country has this code: "+86".
  static bool IsDialCodeValid(std::string_view dialCode);
};

}  // namespace ZM::Account
