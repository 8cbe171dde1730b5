#pragma once

#include "engine/base/Color.h"
#include "engine/fields/Describe.h"

#include <glm/vec3.hpp>

namespace engine {

/// How a curve follows its points.
enum class SplineKind {
  Hermite,  // smoothly through them
  BSpline,  // more smoothly, past all but the first and the last
  Bezier,   // through them, pulled by their tangents
  Linear,   // straight from one to the next
};
ENGINE_DESCRIBE_ENUM(SplineKind, Hermite, BSpline, Bezier, Linear)

struct SplinePoint {
  enum class Type { SmoothMirrored, Broken, SmoothFree };  // how the author keeps the two tangents aligned

  glm::vec3 position{0};
  float size = 1;  // the relative width of a Tube at this point
  Color color{};
  glm::vec3 tangent{0}, tangent2{0};  // for Bezier: the control points before and after this point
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
