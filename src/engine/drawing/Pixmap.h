#pragma once

#include "engine/drawing/PixelBox.h"

#include <cstdint>
#include <vector>

namespace engine {

/// A picture in main memory: packed colours with premultiplied alpha, from the bottom row up. CpuDrawer draws into such
/// pictures, and keeps textures as them.
class Pixmap {
 public:
  Pixmap() = default;
  /// Starts out clear.
  explicit Pixmap(glm::ivec2 size) : size(size), pixels(std::size_t(size.x) * size.y + kSpare) {}

  glm::ivec2 Size() const { return size; }
  PixelBox Whole() const { return {{0, 0}, size}; }
  std::uint32_t* Row(int y) { return pixels.data() + std::ptrdiff_t(y) * size.x; }
  const std::uint32_t* Row(int y) const { return pixels.data() + std::ptrdiff_t(y) * size.x; }

 private:
  static constexpr int kSpare = 3;  // Raster reads and writes four pixels at once, also where only the last one is left

  glm::ivec2 size{0};
  std::vector<std::uint32_t> pixels;
};

}  // namespace engine
