#pragma once

#include "engine/base/Box.h"
#include "engine/drawing/Revision.h"

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include <cstdint>
#include <vector>

namespace engine {

/// Everything on screen is made of these: tinted, textured triangles.
/// A plain colour gets a smooth edge by a rim without width whose outer vertices are clear (alpha 0):
/// the renderer moves these by their `uv`, in pixels, whatever the size at which the mesh is drawn.
struct Vertex {
  glm::vec3 position{0};
  glm::vec2 uv{0};
  std::uint32_t color = 0xFFFFFFFFu;  // Color::Packed
};

struct Mesh {
  std::vector<Vertex> vertices;
  std::vector<std::uint32_t> indices;  // three per triangle
  Box bounds;
  /// Thin lines keep their width when the inner side of their rim moves, too: vertices that aren't clear do so,
  /// but by no more than this part of a unit.
  float inset = 0;
  Revision revision;

  /// Call this after each change of the vertices; otherwise the old ones are drawn.
  void UpdateBounds();
};

}  // namespace engine
