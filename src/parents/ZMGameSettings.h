#pragma once

#include "framework/modules/IZMBaseModuleProxy.h"

namespace Inkleaf {

/// Sound, music and what else a parent may set.
class ZMGameSettings : public ZM::Base::IZMBaseModuleProxy {
 public:
  std::string GetModuleKey() const override { return "ZMGameSettings"; }
};
ENGINE_DESCRIBE(ZMGameSettings, (ZM::Base::IZMBaseModuleProxy), ())

}  // namespace Inkleaf
