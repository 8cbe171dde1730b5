#include "input/drag/ZMDragAreaController3D.h"

#include "engine/base/Box.h"

#include <glm/geometric.hpp>

#include <limits>

namespace Inkleaf {
namespace {

/// The point where the line from a point outside to the collider's middle meets its edge.
glm::vec2 Edge(const engine::Collider& collider, glm::vec2 outside) {
  glm::vec2 inside = collider.WorldBounds().Center();
  for (int halving = 0; halving < 16; ++halving) {
    const glm::vec2 between = (outside + inside) / 2.f;
    (collider.Contains(between) ? inside : outside) = between;
  }
  return inside;
}

}  // namespace

std::optional<ZMDragTarget> ZMDragAreaController3D::Raycast(glm::vec3 point) const {
  const auto under = ZMDragAreaController2D::Raycast(point);
  const bool isOnCollider = std::ranges::any_of(
      dragColliders, [&](const auto& one) { return one && one->IsRunning() && one->Contains(point); });
  if (isOnCollider || !fallbackPlane) return under;

  const glm::vec3 onPlane = fallbackPlane->Raycast(point);
  std::optional<ZMDragTarget> nearest;
  float least = std::numeric_limits<float>::max();
  for (const auto& collider : dragColliders) {
    if (!collider || !collider->IsRunning()) continue;
    const glm::vec2 edge = Edge(*collider, onPlane);
    const float distance = glm::distance(edge, glm::vec2(onPlane));
    if (distance < least && collider->Contains(edge)) {
      least = distance;
      nearest = ZMDragTarget{{edge, 0}, fallbackPlane->Normal()};
    }
  }
  return nearest ? nearest : under;
}

}  // namespace Inkleaf
