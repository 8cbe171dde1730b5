#pragma once

#include "framework/testmode/IZMTestModeActionListener.h"

namespace Inkleaf {

/// Lets a tester choose the format of films until the application ends.
class LKTestModeActionListener : public ZM::Base::IZMTestModeActionListener {
 public:
  std::vector<std::string> Actions() const override;
  void OnActionRequested(const std::string& action) override;
};
ENGINE_DESCRIBE(LKTestModeActionListener, (ZM::Base::IZMTestModeActionListener), ())

}  // namespace Inkleaf
