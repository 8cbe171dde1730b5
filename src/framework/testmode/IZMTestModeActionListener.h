#pragma once

#include "engine/base/Owner.h"
#include "engine/fields/Describe.h"

#include <string>
#include <vector>

namespace ZM::Base {

/// Handles an action that a tester has chosen in the companion application. Register one class for each.
class IZMTestModeActionListener : public engine::Owner {
 public:
  virtual std::vector<std::string> Actions() const = 0;
  virtual void OnActionRequested(const std::string& action) = 0;
};
ENGINE_DESCRIBE(IZMTestModeActionListener, (engine::Owner), ())

}  // namespace ZM::Base
