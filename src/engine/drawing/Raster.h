#pragma once

#include "engine/drawing/Mesh.h"
#include "engine/drawing/Pixmap.h"
#include "engine/drawing/Texture.h"

#include <glm/mat4x4.hpp>

#include <span>

namespace engine {

/// Fills triangles in a Pixmap by the rules of graphics cards: a triangle covers the pixels whose centres lie in it,
/// and no pixel belongs to two triangles that share an edge. The clip never changes a pixel's colour, so a part that is
/// drawn later fits its surroundings.
///
/// Most triangles of our drawings are slivers that cover a few pixels. Mesa, which stands in for a missing graphics
/// card, takes several times as long for these, and loads a compiler.
struct Raster {
  /// A texture that is multiplied with the colours of the vertices.
  struct Filling {
    const Texture* texture = nullptr;
    std::span<const Pixmap> levels;  // from CpuTextures::Upload
  };

  Pixmap& target;
  PixelBox clip;  // has to lie inside the target
  bool multiply = false;

  void Clear(std::uint32_t color) const;
  /// Copies the same pixels of another picture.
  void Copy(const Pixmap& from) const;
  /// `view` converts the vertices to pixels. Perspective isn't supported.
  void Triangles(std::span<const Vertex> vertices, std::span<const std::uint32_t> indices, const glm::mat4& view,
                 const Filling& filling) const;
  /// Draws masked content over the clip. The page holds the content and the mask's shape: a target's pixel finds them
  /// at its own place plus `content`, and plus `shape`. With `outside`, the content shows where the shape isn't.
  void Masked(const Pixmap& page, glm::ivec2 content, glm::ivec2 shape, bool outside) const;
};

}  // namespace engine
