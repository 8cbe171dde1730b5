#pragma once

#include "engine/drawing/DrawList.h"

#include <span>

namespace engine {

/// Collects the triangles of a whole frame, moved to their places and tinted, so that many meshes need one call. The
/// resulting colours are multiplied by their alpha. Blend::Add sets their alpha to 0, so that it needs no blend mode of
/// its own.
class TriangleStream {
 public:
  void Clear() { vertexCount = indexCount = 0; }
  /// `pixel` is the width of a pixel in the item's target space, and becomes the width of soft rims. `mesh` is the
  /// item's mesh or a part of it.
  void Add(const Mesh& mesh, const DrawItem& item, float pixel);
  /// Gives the mesh that was added last a soft rim if it is a plain box, as photos are.
  void SoftenLast(const Mesh& mesh, float pixel);
  /// A white box. Its texture coordinates count pixels, like its places.
  void AddBox(const Box& box, glm::vec2 uv);

  std::span<const Vertex> Vertices() const { return {vertices.data(), vertexCount}; }
  std::span<const std::uint32_t> Indices() const { return {indices.data(), indexCount}; }

 private:
  void Reserve(std::size_t moreVertices, std::size_t moreIndices);

  // These only grow, so that refilling them allocates nothing. The counts say how much of them is in use.
  std::vector<Vertex> vertices;
  std::vector<std::uint32_t> indices;
  std::size_t vertexCount = 0, indexCount = 0;
};

}  // namespace engine
