#pragma once

#include "engine/base/Owner.h"
#include "engine/fields/Describe.h"

namespace ZM::Base {

/// A page or action that a link from outside can open. Register one class for each.
class IZMDeepLinker : public engine::Owner {
 public:
  virtual std::string AccessPoint() const = 0;  // the name in the link, in any case of letters
  virtual void OnAccessPointTriggered() = 0;
};
ENGINE_DESCRIBE(IZMDeepLinker, (engine::Owner), ())

}  // namespace ZM::Base
