#pragma once

#include "framework/testmode/IZMTestModeActionListener.h"

namespace Inkleaf {

/// Lets a tester choose the format in which films come, for the rest of the run.
class LKTestModeActionListener : public ZM::Base::IZMTestModeActionListener {
 public:
  std::vector<std::string> Actions() const override;
  void OnActionRequested(const std::string& action) override;
};
ENGINE_DESCRIBE(LKTestModeActionListener, (ZM::Base::IZMTestModeActionListener), ())

}  // namespace Inkleaf
