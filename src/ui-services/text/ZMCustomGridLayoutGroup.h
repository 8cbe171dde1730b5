#pragma once

#include "engine/ui/Grid.h"

namespace ZM::Base {

/// A grid whose last line, if it isn't full, is aligned separately, for instance centred.
class ZMCustomGridLayoutGroup : public engine::Grid {
 public:
  ZMCustomGridLayoutGroup() { alignLastLine = true; }
};
ENGINE_DESCRIBE(ZMCustomGridLayoutGroup, (engine::Grid), ())

}  // namespace ZM::Base
