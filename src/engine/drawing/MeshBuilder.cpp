#include "engine/drawing/MeshBuilder.h"

#include "engine/drawing/ShapeMesher.h"
#include "engine/drawing/VectorPath.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>
#include <glm/vec4.hpp>

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>
#include <vector>

namespace engine::MeshBuilder {
namespace {

std::uint32_t MixColors(std::uint32_t a, std::uint32_t b, float t) {
  std::uint32_t mixed = 0;
  for (int shift = 0; shift < 32; shift += 8) {
    const float from = static_cast<float>(a >> shift & 0xFF), to = static_cast<float>(b >> shift & 0xFF);
    mixed |= static_cast<std::uint32_t>(glm::mix(from, to, t) + 0.5f) << shift;
  }
  return mixed;
}

Vertex Mix(const Vertex& a, const Vertex& b, float t) {
  return {glm::mix(a.position, b.position, t), glm::mix(a.uv, b.uv, t), MixColors(a.color, b.color, t)};
}

/// A half plane to the left of a ray from the centre.
glm::vec3 LeftOf(glm::vec2 center, float degrees) {
  const float angle = glm::radians(degrees);
  const glm::vec2 normal(-std::sin(angle), std::cos(angle));
  return {normal, -(normal.x * center.x + normal.y * center.y)};
}

/// The part of a mesh between two angles. The second is at most 180 degrees further counter-clockwise.
Mesh Wedge(const Mesh& mesh, glm::vec2 center, float from, float to) {
  return Cut(Cut(mesh, LeftOf(center, from)), -LeftOf(center, to));
}

/// The places of four lines: both ends and the borders between them.
std::array<float, 4> Lines(float min, float max, float before, float after) {
  return {min, min + before, max - after, max};
}

/// Keeps the distance to the nearest line on each side; what lies outside moves along with its end.
float Along(float place, const std::array<float, 4>& from, const std::array<float, 4>& to) {
  const int part = place < from[1] ? 0 : place <= from[2] ? 1 : 2;
  const float width = from[part + 1] - from[part];
  return width > 0 ? glm::mix(to[part], to[part + 1], (place - from[part]) / width) : to[part] + place - from[part];
}

/// The largest distance between a polygon and its ideal curve, relative to the radius.
constexpr double kTolerance = 0.001;

Mesh Filled(Outlines outlines, const Color& color, double lineWidth = 0) {
  Mesh mesh;
  ShapeMesher(mesh).Add({.outlines = std::move(outlines), .paint = {.color = color}, .lineWidth = lineWidth});
  mesh.UpdateBounds();
  return mesh;
}

}  // namespace

Mesh RoundedBox(const Box& box, float radius, const Color& color) {
  VectorPath path;
  path.AddBox(box.min, box.Size(), glm::dvec2(radius));
  return Filled(path.Flatten(radius * kTolerance), color);
}

Mesh Frame(const Box& box, float radius, float width, const Color& color) {
  // The line consists of pairs of opposite points, so that no part is covered twice: that would show in a translucent
  // line.
  constexpr int kSteps = 18;  // a quarter turn: strays by a thousandth of the radius
  const int steps = radius > 0 ? kSteps : 0;
  const float innerRadius = std::max(radius - width, 0.f);
  const std::uint32_t solid = color.Packed(), clear = solid & 0x00FFFFFFu;
  Mesh mesh;
  mesh.inset = width / 2;
  for (int corner = 0; corner < 4; ++corner) {
    const glm::vec2 side(corner == 0 || corner == 3 ? 1 : -1,
                         corner < 2 ? 1 : -1);  // counter-clockwise from the upper right
    const glm::vec2 edge(side.x > 0 ? box.max.x : box.min.x, side.y > 0 ? box.max.y : box.min.y);
    for (int i = 0; i <= steps; ++i) {
      const float angle = glm::radians(90.f * (static_cast<float>(corner) + static_cast<float>(i) / kSteps));
      const glm::vec2 way = steps > 0 ? glm::vec2(std::cos(angle), std::sin(angle)) : side;
      const glm::vec2 outer = edge - side * radius + way * radius;
      const glm::vec2 inner = edge - side * (width + innerRadius) + way * innerRadius;
      mesh.vertices.push_back({{outer, 0}, way * 0.5f, clear});
      mesh.vertices.push_back({{outer, 0}, way * -0.5f, solid});
      mesh.vertices.push_back({{inner, 0}, way * 0.5f, solid});
      mesh.vertices.push_back({{inner, 0}, way * -0.5f, clear});
    }
  }
  const auto count = static_cast<std::uint32_t>(mesh.vertices.size());
  for (std::uint32_t at = 0; at < count; at += 4) {
    const std::uint32_t next = (at + 4) % count;
    for (std::uint32_t band = 0; band < 3; ++band) {
      const std::uint32_t a = at + band, b = next + band;
      mesh.indices.insert(mesh.indices.end(), {a, b, b + 1, a, b + 1, a + 1});
    }
  }
  mesh.UpdateBounds();
  return mesh;
}

Mesh Circle(glm::vec2 center, float radius, const Color& color) {
  VectorPath path;
  path.AddEllipse(center, glm::dvec2(radius));
  return Filled(path.Flatten(radius * kTolerance), color);
}

Mesh RingSector(glm::vec2 center, float innerRadius, float outerRadius, float from, float to, const Color& color) {
  const float first = std::min(from, to), turn = std::min(std::abs(to - from), 360.f);
  const int steps = std::max(2, static_cast<int>(std::ceil(turn / 5)));
  Outlines outlines(1);
  const auto addArc = [&](float radius, float start, float end) {
    for (int i = 0; i <= steps; ++i) {
      const double angle = glm::radians(glm::mix(start, end, static_cast<float>(i) / steps));
      outlines.back().points.push_back(glm::dvec2(center) +
                                       glm::dvec2(std::cos(angle), std::sin(angle)) * double(radius));
    }
  };
  addArc(outerRadius, first, first + turn);
  if (turn == 360)
    outlines.emplace_back();
  else if (innerRadius <= 0)
    outlines.back().points.push_back(center);
  if (innerRadius > 0) addArc(innerRadius, first + turn, first);
  for (Outline& outline : outlines) outline.closed = true;
  return Filled(outlines, color);
}

Mesh Line(std::span<const glm::vec2> points, const StrokeStyle& style, const Color& color, bool closed) {
  const Outline line{{points.begin(), points.end()}, closed};
  return Filled(Stroke({line}, style, style.width * 0.5 * kTolerance * 10), color, style.width);
}

void Append(Mesh& mesh, const Mesh& other) {
  const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
  mesh.vertices.insert(mesh.vertices.end(), other.vertices.begin(), other.vertices.end());
  for (std::uint32_t index : other.indices) mesh.indices.push_back(first + index);
  mesh.inset = std::max(mesh.inset, other.inset);
  mesh.UpdateBounds();
}

Mesh Cut(const Mesh& mesh, glm::vec3 line) {
  std::vector<float> side;
  side.reserve(mesh.vertices.size());
  for (const Vertex& vertex : mesh.vertices) {
    side.push_back(vertex.position.x * line.x + vertex.position.y * line.y + line.z);
  }

  Mesh kept;
  kept.vertices = mesh.vertices;
  kept.inset = mesh.inset;
  const auto add = [&kept](const Vertex& vertex) {
    kept.vertices.push_back(vertex);
    return static_cast<std::uint32_t>(kept.vertices.size() - 1);
  };
  const glm::vec2 outward = -glm::normalize(glm::vec2(line));
  for (std::size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
    std::array<std::uint32_t, 4> corners{};
    std::array<std::uint32_t, 3> edge{};  // those that lie on the line
    std::size_t count = 0, onLine = 0;
    for (int corner = 0; corner < 3; ++corner) {
      const std::uint32_t a = mesh.indices[i + corner], b = mesh.indices[i + (corner + 1) % 3];
      if (side[a] >= 0) corners[count++] = a;
      if (side[a] == 0) edge[onLine++] = a;
      if ((side[a] > 0 && side[b] < 0) || (side[a] < 0 && side[b] > 0)) {
        // Counted from the same end in both triangles beside an edge, so that no gap opens.
        const auto [in, out] = side[a] > 0 ? std::pair(a, b) : std::pair(b, a);
        corners[count++] = edge[onLine++] =
            add(Mix(mesh.vertices[in], mesh.vertices[out], side[in] / (side[in] - side[out])));
      }
    }
    for (std::size_t corner = 2; corner < count; ++corner) {
      kept.indices.insert(kept.indices.end(), {corners[0], corners[corner - 1], corners[corner]});
    }
    if (count > 2 && onLine == 2 && kept.vertices[edge[0]].position != kept.vertices[edge[1]].position) {
      const auto rim = [&](std::uint32_t inner) {
        const Vertex& vertex = kept.vertices[inner];
        return add({vertex.position, outward, vertex.color & 0x00FFFFFFu});
      };
      const std::uint32_t a = rim(edge[0]), b = rim(edge[1]);
      kept.indices.insert(kept.indices.end(), {edge[0], a, b, edge[0], b, edge[1]});
    }
  }

  // Removes unused vertices, which would make the bounds too large.
  std::vector<std::uint32_t> newIndex(kept.vertices.size(), ~0u);
  std::vector<Vertex> used;
  for (std::uint32_t& index : kept.indices) {
    if (newIndex[index] == ~0u) {
      newIndex[index] = static_cast<std::uint32_t>(used.size());
      used.push_back(kept.vertices[index]);
    }
    index = newIndex[index];
  }
  kept.vertices = std::move(used);
  kept.UpdateBounds();
  return kept;
}

Mesh Fill(const Mesh& mesh, const Box& whole, const FillAmount& fill) {
  using Way = FillAmount::Way;
  const float amount = std::clamp(fill.amount, 0.f, 1.f);
  if (amount >= 1) return mesh;
  if (amount <= 0) return {};
  const glm::vec2 size = whole.Size(), center = whole.Center();
  switch (fill.way) {
    case Way::Right: return Cut(mesh, {-1, 0, whole.min.x + amount * size.x});
    case Way::Left: return Cut(mesh, {1, 0, amount * size.x - whole.max.x});
    case Way::Up: return Cut(mesh, {0, -1, whole.min.y + amount * size.y});
    case Way::Down: return Cut(mesh, {0, 1, amount * size.y - whole.max.y});
    case Way::Clockwise:
    case Way::CounterClockwise: break;
  }
  const float turn = amount * 360, start = fill.way == Way::Clockwise ? fill.start - turn : fill.start;
  if (turn <= 180) return Wedge(mesh, center, start, start + turn);
  Mesh both = Cut(mesh, LeftOf(center, start));
  Append(both, Wedge(mesh, center, start + 180, start + turn));
  return both;
}

Mesh Slice(const Mesh& mesh, const Box& from, const Box& to, const SliceBorders& borders, float scale) {
  // All borders shrink alike, so that round corners stay round.
  const glm::vec2 room = to.Size(), needed(borders.left + borders.right, borders.bottom + borders.top);
  if (needed.x > 0) scale = std::min(scale, room.x / needed.x);
  if (needed.y > 0) scale = std::min(scale, room.y / needed.y);
  const auto fromX = Lines(from.min.x, from.max.x, borders.left, borders.right);
  const auto fromY = Lines(from.min.y, from.max.y, borders.bottom, borders.top);
  const auto toX = Lines(to.min.x, to.max.x, borders.left * scale, borders.right * scale);
  const auto toY = Lines(to.min.y, to.max.y, borders.bottom * scale, borders.top * scale);
  Mesh sliced = mesh;
  for (Vertex& vertex : sliced.vertices) {
    vertex.position.x = Along(vertex.position.x, fromX, toX);
    vertex.position.y = Along(vertex.position.y, fromY, toY);
  }
  sliced.UpdateBounds();
  return sliced;
}

Mesh Quad(const Box& box, const Color& color, const SliceBorders& borders) {
  const auto lines = [](float min, float max, float before, float after) {
    std::vector<float> places{min};
    if (before > 0) places.push_back(min + before);
    if (after > 0) places.push_back(max - after);
    places.push_back(max);
    return places;
  };
  const std::vector<float> columns = lines(box.min.x, box.max.x, borders.left, borders.right);
  const std::vector<float> rows = lines(box.min.y, box.max.y, borders.bottom, borders.top);
  const glm::vec2 size = box.Size();
  const std::uint32_t packed = color.Packed();
  Mesh mesh;
  for (float y : rows) {
    for (float x : columns) mesh.vertices.push_back({{x, y, 0}, (glm::vec2(x, y) - box.min) / size, packed});
  }
  const auto across = static_cast<std::uint32_t>(columns.size());
  for (std::uint32_t row = 0; row + 1 < rows.size(); ++row) {
    for (std::uint32_t column = 0; column + 1 < across; ++column) {
      const std::uint32_t a = row * across + column, b = a + across;
      mesh.indices.insert(mesh.indices.end(), {a, a + 1, b + 1, a, b + 1, b});
    }
  }
  mesh.UpdateBounds();
  return mesh;
}

}  // namespace engine::MeshBuilder
