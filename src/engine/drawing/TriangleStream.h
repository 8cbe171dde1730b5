#pragma once

#include "engine/drawing/DrawList.h"

#include <span>

namespace engine {

/// Collects the triangles of a whole frame, moved to their places and tinted, so that many meshes need one call.
/// Colours come out multiplied by their alpha; light that is added has alpha 0 and needs no blending of its own.
class TriangleStream {
 public:
  void Clear() { vertexCount = indexCount = 0; }
  /// `pixel` is a pixel's width in the space that the matrix leads to: soft rims become as wide.
  /// The mesh is the item's, or a piece of it.
  void Add(const Mesh& mesh, const DrawItem& item, float pixel);
  /// Gives the mesh that was added last a soft rim if it is a plain box, as photos are.
  void SoftenLast(const Mesh& mesh, float pixel);
  /// A white box. Its texture coordinates count pixels, like its places.
  void AddBox(const Box& box, glm::vec2 uv);

  std::span<const Vertex> Vertices() const { return {vertices.data(), vertexCount}; }
  std::span<const std::uint32_t> Indices() const { return {indices.data(), indexCount}; }

 private:
  void Reserve(std::size_t moreVertices, std::size_t moreIndices);

  // These only grow, and the counts tell how much of them is in use: filling them anew costs nothing.
  std::vector<Vertex> vertices;
  std::vector<std::uint32_t> indices;
  std::size_t vertexCount = 0, indexCount = 0;
};

}  // namespace engine
