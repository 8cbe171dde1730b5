#include "input/drag/ZMDrag2D.h"

#include "engine/physics/Body2D.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"

namespace Inkleaf {

bool ZMDrag2D::HasRigidbody() const { return Object().Get<engine::Body2D>(); }

void ZMDrag2D::InstantiatePlane() {
  engine::SceneObject& plane = engine::SceneObject::Make(Object().Name() + "FallBackDragPlane");
  plane.transform.SetPosition(GetTransform().Position());
  dragAreaController.fallbackPlane = &plane.Add<ZMPlane>();
}

void ZMDrag2D::DragAnywhereUnlessLimited() {
  if (PlaneInitialised() || dragAreaController.CollidersCount() > 0) return;
  auto& everywhere = engine::World::Get().Persistent<ZMPlane>("DragPlane");
  everywhere.width = everywhere.height = 1000;
  dragAreaController.fallbackPlane = &everywhere;
  dragAreaController.dragOnPlane = true;
}

}  // namespace Inkleaf
