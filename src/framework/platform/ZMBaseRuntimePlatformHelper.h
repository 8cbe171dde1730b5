#pragma once

#include "engine/fields/Classes.h"

#include <string>
#include <string_view>

namespace ZM::Base {

/// A channel through which builds are handed out: a store or a maker of devices.
struct IPlatform {
  std::string_view name;
  bool isAndroid;
  bool isB2B;  // from business to business
};

/// The channel through which this build was distributed. Unknown names give None, which belongs to neither kind.
struct ZMBaseRuntimePlatformHelper {
  /// The channel's name in the runtime data: "Huawei".
  static std::string GetTargetPlatformString();
  static const IPlatform* GetTargetPlatform() { return GetPlatformFromInterfaceName(GetTargetPlatformString()); }
  /// The name is case-sensitive.
  static const IPlatform* GetPlatformFromInterfaceName(std::string_view interfaceName);
  /// Reads the runtime data again, for code that runs before the framework's root exists.
  static const IPlatform* GetPlatformFromZMBaseData();
  /// The same, but the data is read only once.
  static const IPlatform* CurrentPlatform();

  static bool IsAndroidPlatform(const IPlatform* platform) { return platform && platform->isAndroid; }
  static bool IsB2BPlatform(const IPlatform* platform) { return platform && platform->isB2B; }
  static bool IsCurrentPlatformAndroid() { return IsAndroidPlatform(GetTargetPlatform()); }
  static bool IsCurrentPlatformB2B() { return IsB2BPlatform(GetTargetPlatform()); }

  /// For features that only some channels' builds have. Returns an instance of the registered class "ZM::Base::NAME",
  /// or null.
  template <class T>
  static std::unique_ptr<T> GetClass(std::string_view classNameWithNameSpace) {
    const engine::ClassInfo* info = engine::Classes::Find(classNameWithNameSpace);
    return info ? engine::Classes::Make<T>(*info) : nullptr;
  }
};

}  // namespace ZM::Base
