#pragma once

#include "engine/ui/Rectangle.h"

namespace Inkleaf {

/// An endless background of copies of a tile. It scrolls with a list, at a fraction of the list's speed.
class ScrollBackgroundPane : public engine::Component {
 public:
  engine::Ref<engine::Rectangle> tile;
  float ratio = 1;
  float overlap = 3;         // by which tiles overlap, to hide the seams
  bool viewPortMove = true;  // false if it is a child of the list's content, which already moves it

  void SetPosition(float way);

 private:
  std::vector<engine::Ref<engine::Rectangle>> tiles;
};
ENGINE_DESCRIBE(ScrollBackgroundPane, (engine::Component), (tile, ratio, overlap, viewPortMove))

}  // namespace Inkleaf
