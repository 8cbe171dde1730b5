#pragma once

#include "engine/native/NativeStandIn.h"

namespace Inkleaf {

/// "com.zumoko.zmbase.ZMBaseAndroidSettings": switches that the device keeps.
struct NativeSettings : engine::NativeStandIn {
  NativeSettings();
  bool GetBoolean(const std::string& key, bool otherwise) const;
  void SetBoolean(const std::string& key, bool value);
};

}  // namespace Inkleaf
