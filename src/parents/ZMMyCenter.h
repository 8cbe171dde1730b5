#pragma once

#include "framework/modules/IZMBaseModuleProxy.h"

namespace Inkleaf {

/// The pages for parents.
class ZMMyCenter : public ZM::Base::IZMBaseModuleProxy {
 public:
  std::string GetModuleKey() const override { return "ZMMyCenter"; }
};
ENGINE_DESCRIBE(ZMMyCenter, (ZM::Base::IZMBaseModuleProxy), ())

}  // namespace Inkleaf
