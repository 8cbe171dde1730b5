#pragma once

#include <glm/geometric.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

/// Distances and angles on planes, in degrees.
namespace Inkleaf::Vector3Helper {

inline float DistanceInXYPlane(glm::vec3 a, glm::vec3 b) {
  return glm::distance(glm::vec2(a.x, a.y), glm::vec2(b.x, b.y));
}
inline float DistanceInXZPlane(glm::vec3 a, glm::vec3 b) {
  return glm::distance(glm::vec2(a.x, a.z), glm::vec2(b.x, b.z));
}
inline float DistanceInYZPlane(glm::vec3 a, glm::vec3 b) {
  return glm::distance(glm::vec2(a.y, a.z), glm::vec2(b.y, b.z));
}

/// The angle between two vectors in degrees. It is positive where their turn goes with the normal: from x to y about z.
/// A zero vector counts as perpendicular to everything.
float GetAngleInPlane(glm::vec3 from, glm::vec3 to, glm::vec3 normal);

// These are negative where the turn goes with the plane's third axis, and 0 where a vector has no length in the plane.
float GetCWAngleInPlane(glm::vec2 from, glm::vec2 to);
float GetAngleInXYPlane(glm::vec3 from, glm::vec3 to);
float GetAngleInYZPlane(glm::vec3 from, glm::vec3 to);
float GetAngleInXZPlane(glm::vec3 from, glm::vec3 to);

}  // namespace Inkleaf::Vector3Helper
