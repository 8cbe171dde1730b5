#include "common/text/ZMBaseVersionChecker.h"

#include "common/log/ZMLogger.h"
#include "common/text/TextTools.h"

#include <algorithm>
#include <compare>

namespace ZM::Base {
namespace {

/// Returns null, and logs an error, if a part that is needed isn't a number.
std::optional<std::strong_ordering> Compare(std::string_view current, std::string_view target) {
  if (current == target) return std::strong_ordering::equal;
  const auto parts = ZMBaseVersionChecker::GetVersionNumberArrays(target, current);
  for (std::size_t i = 0; i < parts.current.size(); ++i) {
    const auto a = Inkleaf::ReadInteger(parts.current[i]), b = Inkleaf::ReadInteger(parts.target[i]);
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

ZMBaseVersionChecker::VersionNumberArrays ZMBaseVersionChecker::GetVersionNumberArrays(
    std::string_view targetVersion, std::string_view currentVersion) {
  VersionNumberArrays parts{Inkleaf::Split(targetVersion, {"."}), Inkleaf::Split(currentVersion, {"."})};
  const std::size_t count = std::max(parts.target.size(), parts.current.size());
  parts.target.resize(count, "0");
  parts.current.resize(count, "0");
  return parts;
}

bool ZMBaseVersionChecker::IsVersionHigher(std::string_view currentVersion, std::string_view targetVersion) {
  const auto order = Compare(currentVersion, targetVersion);
  return order && *order > 0;
}
bool ZMBaseVersionChecker::IsVersionEqualOrHigher(std::string_view currentVersion, std::string_view targetVersion) {
  const auto order = Compare(currentVersion, targetVersion);
  return order && *order >= 0;
}

}  // namespace ZM::Base
