#pragma once

#include "engine/base/Color.h"
#include "engine/fields/Describe.h"

#include <glm/vec3.hpp>

namespace engine {

/// How a curve is led by its points.
enum class SplineKind {
  Hermite,  // smoothly through them
  BSpline,  // more smoothly, past all but the first and the last
  Bezier,   // through them, pulled by their tangents
  Linear,   // straight from one to the next
};
ENGINE_DESCRIBE_ENUM(SplineKind, Hermite, BSpline, Bezier, Linear)

struct SplinePoint {
  enum class Type { SmoothMirrored, Broken, SmoothFree };  // how the author keeps its tangents in line

  glm::vec3 position{0};
  float size = 1;  // of a tube here
  Color color{};
  glm::vec3 tangent{0}, tangent2{0};  // of a Bézier curve: the places that pull it before and behind the point
  glm::vec3 normal{0, 0, -1};
  Type type = Type::SmoothMirrored;
};
ENGINE_DESCRIBE_ENUM(SplinePoint::Type, SmoothMirrored, Broken, SmoothFree)
ENGINE_DESCRIBE(SplinePoint, (), (position, size, color, tangent, tangent2, normal, type))

inline bool operator==(const SplinePoint& a, const SplinePoint& b) {
  return a.position == b.position && a.size == b.size && a.color == b.color && a.tangent == b.tangent &&
         a.tangent2 == b.tangent2;
}

}  // namespace engine
