#pragma once

#include "engine/fields/Describe.h"
#include "engine/stage/Collider.h"
#include "input/drag/ZMPlane.h"

#include <optional>
#include <vector>

namespace Inkleaf {

/// A place to which something is dragged.
struct ZMDragTarget {
  glm::vec3 position{0};
  glm::vec3 normal{0};  // of the surface there
};

/// The area in which something may be dragged: over certain colliders and, elsewhere, over a plane.
struct ZMDragAreaController2D {
  virtual ~ZMDragAreaController2D() = default;

  std::vector<engine::Ref<engine::Collider>> dragColliders;
  engine::Ref<ZMPlane> fallbackPlane;
  bool dragOnPlane = false;  // without it the plane doesn't count

  /// Returns the place at a point of the world to which something can be dragged.
  virtual std::optional<ZMDragTarget> Raycast(glm::vec3 point) const;
  int CollidersCount() const { return static_cast<int>(dragColliders.size()); }
  void AddDragCollider(engine::Collider& collider) { dragColliders.emplace_back(&collider); }
  void RemoveDragCollider(engine::Collider& collider);
};
ENGINE_DESCRIBE(ZMDragAreaController2D, (), (dragColliders, fallbackPlane, dragOnPlane))

}  // namespace Inkleaf
