#pragma once

#include "engine/drawing/PixelBox.h"

#include <cstdint>
#include <vector>

namespace engine {

/// What a DrawList draws and where, to find the changes in the next one.
struct Footprints {
  struct Item {
    std::uint64_t look;  // a hash of everything that influences how the item looks
    PixelBox reach;
    std::uint32_t start;  // its number in the list, or that of the first item in the outermost mask around it
  };
  std::vector<Item> items;  // in drawing order
  // A hash of where the picture is cleared, and of the nesting of masks. If it changes, everything is redrawn.
  std::uint64_t frame = 0;
  int steps = 0;               // that are part of it
  std::uint32_t front = 0;     // the first item that isn't on the backdrop; 0 without one
  std::uint64_t backdrop = 0;  // a hash of those that are

  /// Returns the number of the next item.
  std::size_t AddStep(std::uint64_t kind);
};

/// The boxes of the screen that differ between two lists. They don't overlap.
std::vector<PixelBox> Damage(const Footprints& before, const Footprints& now, glm::ivec2 screen);

}  // namespace engine
