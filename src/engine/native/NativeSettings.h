#pragma once

#include "engine/native/NativeStandIn.h"

namespace engine {

/// "com.zumoko.zmbase.ZMBaseAndroidSettings": switches that the device keeps.
struct NativeSettings : NativeStandIn {
  NativeSettings();
  bool GetBoolean(const std::string& key, bool otherwise) const;
  void SetBoolean(const std::string& key, bool value);
};

}  // namespace engine
