#include "common/math/Vector3Helper.h"

#include "common/math/Vector3Extensions.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include <cmath>

namespace Inkleaf::Vector3Helper {

float GetAngleInPlane(glm::vec3 from, glm::vec3 to, glm::vec3 normal) {
  from = Vector3Extensions::CopyChangeMagnitude(from, 1);
  to = Vector3Extensions::CopyChangeMagnitude(to, 1);
  const float angle = glm::degrees(std::acos(glm::clamp(glm::dot(from, to), -1.f, 1.f)));
  return glm::dot(normal, glm::cross(from, to)) < 0 ? -angle : angle;
}

}  // namespace Inkleaf::Vector3Helper
