#include "engine/drawing/SimpleOutline.h"

#include <algorithm>
#include <array>
#include <numeric>

namespace engine {
namespace {

using glm::dvec2;

constexpr std::size_t kMostPoints = 256;  // the work grows with their square

/// Positive if c is to the left of the line from a to b.
double Side(const dvec2& a, const dvec2& b, const dvec2& c) {
  return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
}

bool MeetsItself(std::span<const dvec2> points) {
  const std::size_t count = points.size();
  for (std::size_t i = 0; i + 2 < count; ++i) {
    const dvec2 &a = points[i], &b = points[i + 1];
    const auto [left, right] = std::minmax(a.x, b.x);
    const auto [low, high] = std::minmax(a.y, b.y);
    for (std::size_t k = i + 2; k < count - (i == 0); ++k) {
      const dvec2 &c = points[k], &d = points[k + 1 == count ? 0 : k + 1];
      if (std::max(c.x, d.x) < left || std::min(c.x, d.x) > right) continue;
      if (std::max(c.y, d.y) < low || std::min(c.y, d.y) > high) continue;
      if (Side(a, b, c) * Side(a, b, d) <= 0 && Side(c, d, a) * Side(c, d, b) <= 0) return true;
    }
  }
  return false;
}

}  // namespace

int FillSimpleOutline(std::span<const dvec2> points, std::vector<std::uint32_t>& triangles) {
  if (points.size() < 3 || points.size() > kMostPoints || MeetsItself(points)) return 0;
  double area = 0;
  for (std::size_t i = 2; i < points.size(); ++i) area += Side(points[0], points[i - 1], points[i]);

  std::vector<std::uint32_t> ring(points.size());  // the remaining corners, counterclockwise
  std::iota(ring.begin(), ring.end(), 0);
  if (area < 0) std::ranges::reverse(ring);
  // Only corners that point inwards can lie inside a triangle that is cut off, and cutting creates no new ones.
  std::vector<std::uint32_t> dents;
  dents.reserve(ring.size());
  for (std::size_t i = 0, last = ring.size() - 1; i < ring.size(); last = i++) {
    const std::size_t next = i + 1 == ring.size() ? 0 : i + 1;
    if (Side(points[ring[last]], points[ring[i]], points[ring[next]]) <= 0) dents.push_back(ring[i]);
  }
  const std::size_t before = triangles.size();
  triangles.reserve(before + 3 * ring.size());
  for (std::size_t at = 0, refused = 0; ring.size() > 2; ++at) {
    if (at >= ring.size()) at %= ring.size();
    const std::array corners{ring[at == 0 ? ring.size() - 1 : at - 1], ring[at],
                             ring[at + 1 == ring.size() ? 0 : at + 1]};
    const dvec2 &a = points[corners[0]], &b = points[corners[1]], &c = points[corners[2]];
    const auto liesInside = [&](std::uint32_t other) {
      const dvec2& p = points[other];
      return Side(c, a, p) >= 0 && Side(a, b, p) >= 0 && Side(b, c, p) >= 0 && !std::ranges::count(corners, other);
    };
    if (Side(a, b, c) > 0 && std::ranges::none_of(dents, liesInside)) {
      for (const std::uint32_t corner : corners) triangles.push_back(corner);
      std::erase(dents, corners[1]);
      ring.erase(ring.begin() + at);
      refused = 0;
    } else if (++refused > ring.size()) {
      triangles.resize(before);
      return 0;
    }
  }
  return area > 0 ? 1 : -1;
}

}  // namespace engine
