#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace ZM::Base {

/// Compares versions such as "1.10.2" by their numbers; a missing part counts as 0. If one of them isn't a version, the
/// error is logged and the result is false.
struct ZMBaseVersionChecker {
  static bool IsVersionHigher(std::string_view currentVersion, std::string_view targetVersion);
  static bool IsVersionEqualOrHigher(std::string_view currentVersion, std::string_view targetVersion);
  /// The parts of both versions. The shorter list is filled up with "0", so that both have the same length.
  struct VersionNumberArrays {
    std::vector<std::string> target, current;
  };
  static VersionNumberArrays GetVersionNumberArrays(std::string_view targetVersion, std::string_view currentVersion);
  /// Asked on iOS only.
  static constexpr bool IsEqualOrHigheriOSVersionThan(std::string_view) { return false; }
};

}  // namespace ZM::Base
