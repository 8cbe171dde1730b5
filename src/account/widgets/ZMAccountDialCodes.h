#pragma once

#include <string>
#include <string_view>

namespace ZM::Account {

/// A phone number as it is dialled from abroad, in digits: the country's code, and the number without it.
struct DialledNumber {
  std::string dialCode, number;
  std::string typed;  // the number with the prefix that was typed before it
};

struct ZMAccountDialCodes {
  /// Whether a country has this code: "+86".
  static bool IsDialCodeValid(std::string_view dialCode);
  /// Reads a number that was typed behind a dial code. "+86 138…", "0086 138…" and "86 138…" name the country
  /// themselves, and "07700…" or "8 912…" begins with the prefix of calls within it.
  static DialledNumber Read(std::string dialCode, std::string_view typed);
};

}  // namespace ZM::Account
