#include "common/math/Vector3Helper.h"

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include <cmath>

namespace Inkleaf::Vector3Helper {

namespace {

/// The angle between two vectors after projecting them on the plane that is perpendicular to an axis.
float ClockwiseAngle(glm::vec3 from, glm::vec3 to, int axis) {
  from[axis] = to[axis] = 0;
  if (glm::length(from) < 1e-5f || glm::length(to) < 1e-5f) return 0;
  const float angle = std::abs(GetAngleInPlane(from, to, {0, 0, 1}));
  return glm::cross(from, to)[axis] > 0 ? -angle : angle;
}

}  // namespace

float GetAngleInPlane(glm::vec3 from, glm::vec3 to, glm::vec3 normal) {
  constexpr float kNoLength = 1e-5f;
  if (glm::length(from) < kNoLength || glm::length(to) < kNoLength) return 90;
  // The arc cosine would return a small angle for equal directions.
  const glm::vec3 turn = glm::cross(from, to);
  const float angle = glm::degrees(std::atan2(glm::length(turn), glm::dot(from, to)));
  return glm::dot(normal, turn) < 0 ? -angle : angle;
}

float GetAngleInYZPlane(glm::vec3 from, glm::vec3 to) { return ClockwiseAngle(from, to, 0); }
float GetAngleInXZPlane(glm::vec3 from, glm::vec3 to) { return ClockwiseAngle(from, to, 1); }
float GetAngleInXYPlane(glm::vec3 from, glm::vec3 to) { return ClockwiseAngle(from, to, 2); }
float GetCWAngleInPlane(glm::vec2 from, glm::vec2 to) { return GetAngleInXYPlane({from, 0}, {to, 0}); }

}  // namespace Inkleaf::Vector3Helper
