#include "common/math/Vector3Helper.h"

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include <cmath>

namespace Inkleaf::Vector3Helper {

float GetAngleInPlane(glm::vec3 from, glm::vec3 to, glm::vec3 normal) {
  constexpr float kNoLength = 1e-5f;
  if (glm::length(from) < kNoLength || glm::length(to) < kNoLength) return 90;
  // The arc cosine would see a turn where there is none.
  const glm::vec3 turn = glm::cross(from, to);
  const float angle = glm::degrees(std::atan2(glm::length(turn), glm::dot(from, to)));
  return glm::dot(normal, turn) < 0 ? -angle : angle;
}

}  // namespace Inkleaf::Vector3Helper
