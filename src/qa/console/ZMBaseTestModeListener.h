#pragma once

#include "framework/testmode/IZMTestModeActionListener.h"

namespace ZM::Base {

/// What the framework itself does for testers.
class ZMBaseTestModeListener : public IZMTestModeActionListener {
 public:
  std::vector<std::string> Actions() const override;
  void OnActionRequested(const std::string& action) override;
};
ENGINE_DESCRIBE(ZMBaseTestModeListener, (IZMTestModeActionListener), ())

}  // namespace ZM::Base
