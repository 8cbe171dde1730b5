/*
 * An axis-aligned rectangle that starts inside out, with min above max, so the first point added
 * becomes both corners. Empty() detects that state, and Size() and Center() then return zero.
 * Edges count as inside, so boxes that only touch do overlap.
 */
#pragma once

#include <glm/common.hpp>
#include <glm/vec2.hpp>

#include <array>
#include <limits>

namespace engine {

/// An upright box on the plane. A new one is empty and grows with what it is given.
struct Box {
  glm::vec2 min{std::numeric_limits<float>::max()};
  glm::vec2 max{std::numeric_limits<float>::lowest()};

  static Box At(glm::vec2 corner, glm::vec2 size) { return {corner, corner + size}; }

  bool Empty() const { return min.x > max.x || min.y > max.y; }
  glm::vec2 Size() const { return Empty() ? glm::vec2(0) : max - min; }
  glm::vec2 Center() const { return Empty() ? glm::vec2(0) : (min + max) * 0.5f; }
  std::array<glm::vec2, 4> Corners() const { return {min, max, glm::vec2(min.x, max.y), glm::vec2(max.x, min.y)}; }
  bool Contains(glm::vec2 p) const { return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y; }
  bool Overlaps(const Box& o) const {
    return min.x <= o.max.x && o.min.x <= max.x && min.y <= o.max.y && o.min.y <= max.y;
  }
  void Add(glm::vec2 p) { min = glm::min(min, p), max = glm::max(max, p); }
  // Adding the inverted corners of an empty box would stretch this one over the whole float range.
  void Add(const Box& o) {
    if (!o.Empty()) Add(o.min), Add(o.max);
  }
  friend bool operator==(const Box&, const Box&) = default;
};

}  // namespace engine
