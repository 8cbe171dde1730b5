#include "common/text/ZMBaseVersionChecker.h"

#include "common/log/ZMLogger.h"
#include "common/text/TextTools.h"

#include <algorithm>
#include <compare>

namespace ZM::Base {
namespace {

/// None, with a line in the log, where a part that matters is no number.
std::optional<std::strong_ordering> Compare(std::string_view current, std::string_view target) {
  if (current == target) return std::strong_ordering::equal;
  const auto currentParts = Inkleaf::Split(current, {"."}), targetParts = Inkleaf::Split(target, {"."});
  const auto part = [](const std::vector<std::string>& parts, std::size_t i) {
    return i < parts.size() ? Inkleaf::ReadInteger(parts[i]) : 0;
  };
  for (std::size_t i = 0; i < std::max(currentParts.size(), targetParts.size()); ++i) {
    const auto a = part(currentParts, i), b = part(targetParts, i);
    if (!a || !b) {
      ZMLogger::LogError("ZMBaseVersionChecker",
                         fmt::format("Exception when comparing versions: Current: {} Target: {}\n{}", current, target,
                                     "part " + std::to_string(i + 1) + " is no whole number"));
      return std::nullopt;
    }
    if (*a != *b) return *a <=> *b;
  }
  return std::strong_ordering::equal;
}

}  // namespace

bool ZMBaseVersionChecker::IsVersionHigher(std::string_view currentVersion, std::string_view targetVersion) {
  const auto order = Compare(currentVersion, targetVersion);
  return order && *order > 0;
}
bool ZMBaseVersionChecker::IsVersionEqualOrHigher(std::string_view currentVersion, std::string_view targetVersion) {
  const auto order = Compare(currentVersion, targetVersion);
  return order && *order >= 0;
}

}  // namespace ZM::Base
