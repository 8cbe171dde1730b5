#pragma once

#include <string>

namespace ZM::Base::Utilities {

/// Settings that the operating system stores, so that they survive if the application's preferences are lost.
struct ZMBaseNativeSettings {
  static bool GetBoolValue(const std::string& key);
  static void SetBoolValue(const std::string& key, bool value);
  static std::string GetKey(const std::string& key) { return "NativeSettings_" + key; }
};

}  // namespace ZM::Base::Utilities
