#pragma once

#include "engine/fields/Describe.h"

namespace ZM::Base {

/// Which of the maker's servers the application talks to.
enum class ZMBaseTestModeTierType { Production, Preview, Staging };
ENGINE_DESCRIBE_ENUM(ZMBaseTestModeTierType, Production, Preview, Staging)

/// Where the device pretends to be.
enum class ZMBaseTestModeForcedRegion { None, CN, US, GB, DE };
ENGINE_DESCRIBE_ENUM(ZMBaseTestModeForcedRegion, None, CN, US, GB, DE)

/// What a device remembers of test mode. The names are those of the stored text.
struct ZMBaseTestModeData {
  bool _isTestModeEnabled = false;
  ZMBaseTestModeTierType _testModeTierType = ZMBaseTestModeTierType::Production;
  ZMBaseTestModeForcedRegion _testModeForcedRegion = ZMBaseTestModeForcedRegion::None;
};
ENGINE_DESCRIBE(ZMBaseTestModeData, (), (_isTestModeEnabled, _testModeTierType, _testModeForcedRegion))

}  // namespace ZM::Base
