#pragma once

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/vec3.hpp>

/// Copies of vectors with something changed.
namespace Inkleaf::Vector3Extensions {

inline glm::vec3 CopyChangeX(glm::vec3 v, float x) { return {x, v.y, v.z}; }
inline glm::vec3 CopyChangeY(glm::vec3 v, float y) { return {v.x, y, v.z}; }
inline glm::vec3 CopyChangeZ(glm::vec3 v, float z) { return {v.x, v.y, z}; }
inline glm::vec3 CopyChangeXY(glm::vec3 v, float x, float y) { return {x, y, v.z}; }
inline glm::vec3 CopyChangeYZ(glm::vec3 v, float y, float z) { return {v.x, y, z}; }
inline glm::vec3 CopyChangeXZ(glm::vec3 v, float x, float z) { return {x, v.y, z}; }

/// The same direction with another length. A zero vector stays zero.
template <class V>
V CopyChangeMagnitude(V vector, float magnitude) {
  const float length = glm::length(vector);
  return length > 1e-5f ? vector * (magnitude / length) : V(0);
}
template <class V>
V CopyClampMagnitude(V vector, float min, float max) {
  return CopyChangeMagnitude(vector, glm::clamp(glm::length(vector), min, max));
}

}  // namespace Inkleaf::Vector3Extensions
