#pragma once

#include <glm/common.hpp>
#include <glm/vec2.hpp>

#include <limits>

namespace engine {

/// A box of whole pixels, counted from a target's lower left corner. A new one is empty, and grows by Add.
struct PixelBox {
  glm::ivec2 min{std::numeric_limits<int>::max()};
  glm::ivec2 max{std::numeric_limits<int>::min()};

  bool Empty() const { return min.x >= max.x || min.y >= max.y; }
  glm::ivec2 Size() const { return Empty() ? glm::ivec2(0) : max - min; }
  int Area() const { return Size().x * Size().y; }
  PixelBox Cut(const PixelBox& o) const { return {glm::max(min, o.min), glm::min(max, o.max)}; }
  PixelBox Moved(glm::ivec2 by) const { return Empty() ? *this : PixelBox{min + by, max + by}; }
  void Add(const PixelBox& o) {
    if (!o.Empty()) min = glm::min(min, o.min), max = glm::max(max, o.max);
  }
  friend bool operator==(const PixelBox&, const PixelBox&) = default;
};

}  // namespace engine
