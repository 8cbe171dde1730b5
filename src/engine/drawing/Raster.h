#pragma once

#include "engine/drawing/Mesh.h"
#include "engine/drawing/Pixmap.h"
#include "engine/drawing/Texture.h"

#include <glm/mat4x4.hpp>

#include <span>

namespace engine {

/// Fills the pixels of a Pixmap by the rules of a graphics card: a triangle has the pixels whose centres lie in it, and
/// two that share an edge share none. Which colour a pixel gets never depends on the clip.
///
/// Most triangles of a drawing are slivers of a few pixels. The system's stand-in for a graphics card takes several
/// times as long for these, and brings a compiler along.
struct Raster {
  /// What triangles are filled with, besides their own colours.
  struct Filling {
    const Texture* texture = nullptr;
    std::span<const Pixmap> levels;  // of it, each half as large as the one before; none where it is coverage
  };

  Pixmap& target;
  PixelBox clip;  // inside the target
  bool multiply = false;

  void Clear(std::uint32_t color) const;
  /// `view` leads from the vertices to pixels, without perspective.
  void Triangles(std::span<const Vertex> vertices, std::span<const std::uint32_t> indices, const glm::mat4& view,
                 const Filling& filling) const;
  /// Lays pixels of a page over all of the clip, as far as others cover them, or don't. Each pixel finds these two at
  /// its own place plus `content`, and plus `shape`.
  void Masked(const Pixmap& page, glm::ivec2 content, glm::ivec2 shape, bool outside) const;
};

}  // namespace engine
