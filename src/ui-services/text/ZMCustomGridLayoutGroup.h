#pragma once

#include "engine/ui/Grid.h"

namespace ZM::Base {

/// A grid whose last line, when it isn't full, is aligned by itself: centred under the others, for instance.
class ZMCustomGridLayoutGroup : public engine::Grid {
 public:
  ZMCustomGridLayoutGroup() { alignLastLine = true; }
};
ENGINE_DESCRIBE(ZMCustomGridLayoutGroup, (engine::Grid), ())

}  // namespace ZM::Base
