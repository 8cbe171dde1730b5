#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace ZM::Base {

/// Compares versions such as "1.10.2" by their numbers; a missing part counts as 0. Where one is no
/// version, the log tells and the answer is no.
struct ZMBaseVersionChecker {
  static bool IsVersionHigher(std::string_view currentVersion, std::string_view targetVersion);
  static bool IsVersionEqualOrHigher(std::string_view currentVersion, std::string_view targetVersion);
  /// The parts of both, each as many: the shorter list ends in "0"s.
  struct VersionNumberArrays {
    std::vector<std::string> target, current;
  };
  static VersionNumberArrays GetVersionNumberArrays(std::string_view targetVersion, std::string_view currentVersion);
  /// Asked on iOS only.
  static constexpr bool IsEqualOrHigheriOSVersionThan(std::string_view) { return false; }
};

}  // namespace ZM::Base
