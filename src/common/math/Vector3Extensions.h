#pragma once

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/vec3.hpp>

namespace Inkleaf::Vector3Extensions {

/// The same direction with another length. A vector without one keeps none.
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
