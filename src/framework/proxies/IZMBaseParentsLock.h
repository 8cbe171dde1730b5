#pragma once

#include "engine/base/Owner.h"
#include "engine/fields/Describe.h"

namespace ZM::Base {

/// The gate before what is for grown-ups. The root starts it with the other services.
class IZMBaseParentsLock : public engine::Owner {
 public:
  virtual void Initialize() = 0;
};
ENGINE_DESCRIBE(IZMBaseParentsLock, (engine::Owner), ())

}  // namespace ZM::Base
