#pragma once

#include "engine/base/Owner.h"
#include "engine/fields/Describe.h"

namespace ZM::Base {

/// A place or an action to which a link from outside can lead. A class for each is registered and found by itself.
class IZMDeepLinker : public engine::Owner {
 public:
  virtual std::string AccessPoint() const = 0;  // the name in the link, in any case of letters
  virtual void OnAccessPointTriggered() = 0;
};
ENGINE_DESCRIBE(IZMDeepLinker, (engine::Owner), ())

}  // namespace ZM::Base
