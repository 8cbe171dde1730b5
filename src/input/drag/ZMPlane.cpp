#include "input/drag/ZMPlane.h"

#include "engine/scene/Transform.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <cmath>

namespace Inkleaf {

glm::vec3 ZMPlane::Normal() const {
  const glm::vec3 forward = GetTransform().Forward();
  return forward.z > 0 ? -forward : forward;
}

glm::vec3 ZMPlane::Raycast(glm::vec3 from) const {
  const engine::Transform& transform = GetTransform();
  const glm::vec3 normal = Normal();
  constexpr float kEdgeOn = 1e-6f;
  if (std::abs(normal.z) > kEdgeOn) from.z += glm::dot(normal, transform.Position() - from) / normal.z;
  glm::vec3 local = transform.ToLocal(from);
  local.x = glm::clamp(local.x, -width / 2, width / 2);
  local.y = glm::clamp(local.y, -height / 2, height / 2);
  return transform.ToWorld(local);
}

}  // namespace Inkleaf
