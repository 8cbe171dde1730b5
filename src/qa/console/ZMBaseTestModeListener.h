#pragma once

#include "framework/testmode/IZMTestModeActionListener.h"

namespace ZM::Base {

/// The framework's own actions in test mode.
class ZMBaseTestModeListener : public IZMTestModeActionListener {
 public:
  std::vector<std::string> Actions() const override;
  void OnActionRequested(const std::string& action) override;
};
ENGINE_DESCRIBE(ZMBaseTestModeListener, (IZMTestModeActionListener), ())

}  // namespace ZM::Base
