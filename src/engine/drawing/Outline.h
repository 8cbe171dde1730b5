#pragma once

#include <glm/mat3x3.hpp>
#include <glm/vec2.hpp>

#include <vector>

namespace engine {

/// A line through some points. Where it is filled, its end always joins its start.
struct Outline {
  std::vector<glm::dvec2> points;
  bool closed = false;
};

using Outlines = std::vector<Outline>;

enum class FillRule { NonZero, EvenOdd };

inline glm::dvec2 Transformed(const glm::dmat3& transform, glm::dvec2 point) {
  return glm::dvec2(transform * glm::dvec3(point, 1));
}

inline void Place(const glm::dmat3& transform, Outlines& outlines) {
  for (Outline& outline : outlines) {
    for (glm::dvec2& point : outline.points) point = Transformed(transform, point);
  }
}

}  // namespace engine
