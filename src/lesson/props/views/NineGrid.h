#pragma once

#include "engine/stage/Picture.h"

namespace Inkleaf {

/// A picture in three pieces, each around its own middle. The one between the ends is stretched.
class NineGrid : public engine::Component {
 public:
  engine::Ref<engine::Picture> left, center, right;
  float width = 0;  // of all three; never less than that of the ends

  void RefreshView();
};
ENGINE_DESCRIBE(NineGrid, (engine::Component), (left, center, right, width, RefreshView))

}  // namespace Inkleaf
