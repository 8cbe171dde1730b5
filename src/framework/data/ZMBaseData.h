#pragma once

#include "framework/data/ZMBaseRuntimeCoreData.h"

namespace ZM::Base {

/// Reads how this build is set up.
struct ZMBaseData {
  /// Reads the file again with each call. If it is missing, every module is disabled and every switch is off.
  static ZMBaseRuntimeCoreData GetRuntimeCoreData();
};

}  // namespace ZM::Base
