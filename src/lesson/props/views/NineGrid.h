#pragma once

#include "engine/stage/Picture.h"

namespace Inkleaf {

/// A picture in three pieces, of which the middle one is stretched. The origin of each piece is its middle.
class NineGrid : public engine::Component {
 public:
  engine::Ref<engine::Picture> left, center, right;
  float width = 0;  // of all three; at least that of the two ends

  void RefreshView();
};
ENGINE_DESCRIBE(NineGrid, (engine::Component), (left, center, right, width, RefreshView))

}  // namespace Inkleaf
