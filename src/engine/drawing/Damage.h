#pragma once

#include "engine/drawing/PixelBox.h"

#include <cstdint>
#include <vector>

namespace engine {

/// What a list leaves on the screen, to be compared with the next one.
struct Footprints {
  struct Item {
    std::uint64_t look;  // the same for items that are drawn alike
    PixelBox reach;
  };
  std::vector<Item> items;  // in drawing order
  std::uint64_t frame = 0;  // a hash of the passes and of how masks are nested: all depends on these
  int maskSteps = 0;

  /// Returns the number of the next item.
  std::size_t AddMaskStep(char kind);
};

/// A few boxes, apart from each other, outside of which two pictures are the same.
std::vector<PixelBox> Damage(const Footprints& before, const Footprints& now, glm::ivec2 screen);

}  // namespace engine
