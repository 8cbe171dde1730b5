#pragma once

#include <string>
#include <string_view>

namespace ZM::Base {

/// A channel through which builds are handed out: a store or a maker of devices.
struct IPlatform {
  std::string_view name;
  bool isAndroid;
  bool isB2B;  // from business to business
};

/// Through which channel this build came. A name that is no channel gives none, and none is neither of the two kinds.
struct ZMBaseRuntimePlatformHelper {
  /// As the runtime data has it: "Huawei".
  static std::string GetTargetPlatformString();
  static const IPlatform* GetTargetPlatform() { return GetPlatformFromInterfaceName(GetTargetPlatformString()); }
  /// The case of the letters counts.
  static const IPlatform* GetPlatformFromInterfaceName(std::string_view interfaceName);
  /// From a fresh look at the runtime data, for those who ask before the framework's root is there.
  static const IPlatform* GetPlatformFromZMBaseData();
  /// The same, looked at once.
  static const IPlatform* CurrentPlatform();

  static bool IsAndroidPlatform(const IPlatform* platform) { return platform && platform->isAndroid; }
  static bool IsB2BPlatform(const IPlatform* platform) { return platform && platform->isB2B; }
  static bool IsCurrentPlatformAndroid() { return IsAndroidPlatform(GetTargetPlatform()); }
  static bool IsCurrentPlatformB2B() { return IsB2BPlatform(GetTargetPlatform()); }
};

}  // namespace ZM::Base
