#include "engine/drawing/TriangleStream.h"

#include <glm/vec4.hpp>

#include <algorithm>

namespace engine {
namespace {

std::uint32_t Tinted(std::uint32_t color, const Color& tint, Blend blend) {
  const auto part = [color](int index) { return static_cast<float>(color >> index * 8 & 0xFF) / 255.f; };
  const float alpha = part(3) * tint.a;
  return Color{part(0) * tint.r * alpha, part(1) * tint.g * alpha, part(2) * tint.b * alpha,
               blend == Blend::Add ? 0 : alpha}
      .Packed();
}

}  // namespace

void TriangleStream::Add(const Mesh& mesh, const glm::mat4& matrix, const Color& tint, Blend blend) {
  const std::size_t neededVertices = vertexCount + mesh.vertices.size();
  const std::size_t neededIndices = indexCount + mesh.indices.size();
  if (vertices.size() < neededVertices) vertices.resize(std::max(neededVertices, vertices.size() * 2));
  if (indices.size() < neededIndices) indices.resize(std::max(neededIndices, indices.size() * 2));

  Vertex* to = vertices.data() + vertexCount;
  const glm::vec3 x(matrix[0]), y(matrix[1]), z(matrix[2]), origin(matrix[3]);
  // Neighbours mostly have the same colour.
  std::uint32_t seen = 0, tinted = Tinted(seen, tint, blend);
  for (const Vertex& from : mesh.vertices) {
    if (from.color != seen) seen = from.color, tinted = Tinted(seen, tint, blend);
    to->position = x * from.position.x + y * from.position.y + z * from.position.z + origin;
    to->uv = from.uv;
    to->color = tinted;
    ++to;
  }

  std::uint32_t* index = indices.data() + indexCount;
  const auto base = static_cast<std::uint32_t>(vertexCount);
  for (std::uint32_t from : mesh.indices) *index++ = base + from;

  vertexCount = neededVertices;
  indexCount = neededIndices;
}

}  // namespace engine
