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

/// Returns the direction of an axis on the screen, with the length of one pixel.
glm::vec3 PixelAlong(const glm::vec3& axis, float pixel) {
  const float length = glm::length(glm::vec2(axis));
  return length > 0 ? glm::vec3(glm::vec2(axis) * (pixel / length), 0) : glm::vec3(0);
}

}  // namespace

void TriangleStream::Reserve(std::size_t moreVertices, std::size_t moreIndices) {
  const std::size_t neededVertices = vertexCount + moreVertices, neededIndices = indexCount + moreIndices;
  if (vertices.size() < neededVertices) vertices.resize(std::max(neededVertices, vertices.size() * 2));
  if (indices.size() < neededIndices) indices.resize(std::max(neededIndices, indices.size() * 2));
}

void TriangleStream::Add(const Mesh& mesh, const DrawItem& item, float pixel) {
  Reserve(mesh.vertices.size(), mesh.indices.size());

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

  vertexCount += mesh.vertices.size();
  indexCount += mesh.indices.size();
}

void TriangleStream::SoftenLast(const Mesh& mesh, float pixel) {
  const auto& order = mesh.indices;
  if (mesh.vertices.size() != 4 || order.size() != 6 || order[3] != order[0] || order[4] != order[2]) return;
  Reserve(4, 24);
  const auto first = static_cast<std::uint32_t>(vertexCount - 4), outer = first + 4;
  const std::uint32_t ring[] = {first + order[0], first + order[1], first + order[2], first + order[5]};
  glm::vec3 outward[4];
  for (int i = 0; i < 4; ++i) {
    const glm::vec3 at = vertices[ring[i]].position;
    const glm::vec3 before = at - vertices[ring[(i + 3) % 4]].position,
                    after = at - vertices[ring[(i + 1) % 4]].position;
    const float lengths[] = {glm::length(before), glm::length(after)};
    if (lengths[0] == 0 || lengths[1] == 0) return;
    outward[i] = (before / lengths[0] + after / lengths[1]) * (pixel / 2);
  }
  for (std::uint32_t i = 0; i < 4; ++i) {
    Vertex& inner = vertices[ring[i]];
    vertices[outer + i] = {inner.position + outward[i], inner.uv, 0};
    inner.position -= outward[i];
    const std::uint32_t next = (i + 1) % 4;
    for (std::uint32_t index : {ring[i], outer + i, outer + next, ring[i], outer + next, ring[next]}) {
      indices[indexCount++] = index;
    }
  }
  vertexCount += 4;
}

void TriangleStream::AddBox(const Box& box, glm::vec2 uv) {
  Reserve(4, 6);
  const auto first = static_cast<std::uint32_t>(vertexCount);
  for (glm::vec2 corner : {glm::vec2(0, 0), glm::vec2(1, 0), glm::vec2(1, 1), glm::vec2(0, 1)}) {
    const glm::vec2 way = corner * box.Size();
    vertices[vertexCount++] = {{box.min + way, 0}, uv + way};
  }
  for (std::uint32_t index : {0, 1, 2, 0, 2, 3}) indices[indexCount++] = first + index;
}

}  // namespace engine
