#include "input/drag/ZMDragAreaController2D.h"

#include <algorithm>

namespace Inkleaf {

std::optional<ZMDragTarget> ZMDragAreaController2D::Raycast(glm::vec3 point) const {
  for (const engine::Ref<engine::Collider>& collider : dragColliders) {
    constexpr glm::vec3 kToTheEye{0, 0, -1};
    if (collider && collider->IsRunning() && collider->Contains(point))
      return ZMDragTarget{{point.x, point.y, 0}, kToTheEye};
  }
  if (!dragOnPlane || !fallbackPlane) return std::nullopt;
  return ZMDragTarget{fallbackPlane->Raycast(point), fallbackPlane->Normal()};
}

void ZMDragAreaController2D::RemoveDragCollider(engine::Collider& collider) {
  const auto found = std::ranges::find(dragColliders, &collider, &engine::Ref<engine::Collider>::Get);
  if (found != dragColliders.end()) dragColliders.erase(found);
}

}  // namespace Inkleaf
