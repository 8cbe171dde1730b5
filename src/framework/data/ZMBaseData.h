#pragma once

#include "framework/data/ZMBaseRuntimeCoreData.h"

namespace ZM::Base {

/// Reads how this build is set up.
struct ZMBaseData {
  /// Read anew with each call. Without the file every module is disabled and every switch off.
  static ZMBaseRuntimeCoreData GetRuntimeCoreData();
};

}  // namespace ZM::Base
