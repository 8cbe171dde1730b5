#include "account/widgets/ZMAccountDialCodes.h"

#include "engine/assets/Resources.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <array>
#include <set>
#include <sstream>
#include <string>

namespace ZM::Account {
namespace {

struct DialCodes {
  std::set<std::string, std::less<>> codes;

  DialCodes() {
    std::istringstream lines(engine::Resources::Text("ZMAccountDialCodes.txt").value_or(""));
    for (std::string code; lines >> code;) codes.insert("+" + code);
  }
};

/// The dial code at the beginning of a number; empty if there is none.
std::string DialCodeOf(std::string_view digits) {
  for (std::size_t length = 1; length <= std::min<std::size_t>(digits.size(), 3); ++length) {
    const std::string code(digits.substr(0, length));
    if (ZMAccountDialCodes::IsDialCodeValid("+" + code)) return code;
  }
  return {};
}

}  // namespace

bool ZMAccountDialCodes::IsDialCodeValid(std::string_view dialCode) {
  return engine::World::Get().Part<DialCodes>().codes.contains(dialCode);
}

DialledNumber ZMAccountDialCodes::Read(std::string dialCode, std::string_view typed) {
  constexpr std::size_t kLongest = 11;  // of a number within a country
  constexpr std::array kWithZero = {"225", "226", "229", "242", "992"};
  const bool isTajik = dialCode == "992" && typed.size() <= kLongest;  // 00 759 2825 is a number there
  std::string_view number = typed;
  if (typed.starts_with('+') || (typed.starts_with("00") && !isTajik)) {
    number.remove_prefix(typed.starts_with('+') ? 1 : 2);
    const std::string abroad = DialCodeOf(number);
    if (abroad.empty()) return {dialCode, std::string(typed), std::string(typed)};
    number.remove_prefix(abroad.size());
    dialCode = abroad;
  } else if (typed.size() > kLongest && typed.starts_with(dialCode)) {
    number.remove_prefix(dialCode.size());
  }
  const std::string withPrefix(number);
  if (std::ranges::find(kWithZero, dialCode) == kWithZero.end()) {
    number.remove_prefix(std::min(number.find_first_not_of('0'), number.size()));
  }
  // In these countries the prefix isn't just a 0, but as in 1 212…, 8 912…, 06 20… and 8 029….
  struct Prefix {
    std::string_view dialCode, digits;
    std::size_t length;  // of a number without it
  };
  constexpr Prefix kPrefixes[] = {{"1", "1", 10},  {"7", "78", 10},  {"36", "6", 9}, {"52", "1", 10},
                                  {"370", "8", 8}, {"375", "80", 9}, {"993", "8", 8}};
  for (const Prefix& one : kPrefixes) {
    if (dialCode != one.dialCode) continue;
    while (number.size() > one.length && one.digits.find(number.front()) != std::string_view::npos) {
      number.remove_prefix(1);
    }
  }
  return {dialCode, std::string(number), withPrefix};
}

}  // namespace ZM::Account
