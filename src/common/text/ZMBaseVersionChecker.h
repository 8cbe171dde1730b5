#pragma once

#include <string_view>

namespace ZM::Base {

/// Compares versions such as "1.10.2" by their numbers; a missing part counts as 0. Where one is no
/// version, the log tells and the answer is no.
struct ZMBaseVersionChecker {
  static bool IsVersionHigher(std::string_view currentVersion, std::string_view targetVersion);
  static bool IsVersionEqualOrHigher(std::string_view currentVersion, std::string_view targetVersion);
  /// Asked on iOS only.
  static constexpr bool IsEqualOrHigheriOSVersionThan(std::string_view) { return false; }
};

}  // namespace ZM::Base
