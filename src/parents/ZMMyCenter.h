#pragma once

#include "framework/modules/IZMBaseModuleProxy.h"

namespace Inkleaf {

/// The pages for parents.
class ZMMyCenter : public ZM::Base::IZMBaseModuleProxy {
 public:
  // It has no pages yet, so nothing opens.
  static void TryOpenMyCenter() {}
  static void CloseMyCenter() {}

  std::string GetModuleKey() const override { return "ZMMyCenter"; }
};
ENGINE_DESCRIBE(ZMMyCenter, (ZM::Base::IZMBaseModuleProxy), ())

}  // namespace Inkleaf
