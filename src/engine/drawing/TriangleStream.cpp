#include "engine/drawing/TriangleStream.h"

#include <glm/geometric.hpp>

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

/// The way of an axis on the screen, as long as a pixel.
glm::vec3 PixelAlong(const glm::vec3& axis, float pixel) {
  const float length = glm::length(glm::vec2(axis));
  return length > 0 ? glm::vec3(glm::vec2(axis) * (pixel / length), 0) : glm::vec3(0);
}

}  // namespace

void TriangleStream::Add(const DrawItem& item, float pixel) {
  const Mesh& mesh = *item.mesh;
  const std::size_t neededVertices = vertexCount + mesh.vertices.size();
  const std::size_t neededIndices = indexCount + mesh.indices.size();
  if (vertices.size() < neededVertices) vertices.resize(std::max(neededVertices, vertices.size() * 2));
  if (indices.size() < neededIndices) indices.resize(std::max(neededIndices, indices.size() * 2));

  Vertex* to = vertices.data() + vertexCount;
  const glm::vec3 x(item.matrix[0]), y(item.matrix[1]), z(item.matrix[2]), origin(item.matrix[3]);
  const glm::vec3 outerX = PixelAlong(x, pixel), outerY = PixelAlong(y, pixel);
  const float unit = glm::length(glm::vec2(x));
  const float inner = pixel > 0 ? std::min(1.f, mesh.inset * unit / (0.5f * pixel)) : 0;
  // Neighbours mostly have the same colour.
  std::uint32_t seen = 0, tinted = 0;
  const bool plain = !item.texture;
  glm::vec3 rimX = outerX, rimY = outerY;  // black and clear is the first colour seen
  bool rim = plain;
  for (const Vertex& from : mesh.vertices) {
    if (from.color != seen) {
      seen = from.color;
      tinted = Tinted(seen, item.tint, item.blend);
      const bool clear = seen >> 24 == 0;
      rim = plain && (clear || inner > 0);
      rimX = clear ? outerX : outerX * inner, rimY = clear ? outerY : outerY * inner;
    }
    to->position = x * from.position.x + y * from.position.y + z * from.position.z + origin;
    if (rim) to->position += rimX * from.uv.x + rimY * from.uv.y;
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
