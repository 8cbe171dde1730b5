#pragma once

#include "engine/ui/Rectangle.h"

namespace Inkleaf {

/// Fills its rectangle with copies of a tile, endlessly, and follows a list with a share of its way.
class ScrollBackgroundPane : public engine::Component {
 public:
  engine::Ref<engine::Rectangle> tile;
  float ratio = 1;
  float overlap = 3;         // hides the seams
  bool viewPortMove = true;  // false: it lies on the list's content, which carries it along

  void SetPosition(float way);

 private:
  std::vector<engine::Ref<engine::Rectangle>> tiles;
};
ENGINE_DESCRIBE(ScrollBackgroundPane, (engine::Component), (tile, ratio, overlap, viewPortMove))

}  // namespace Inkleaf
