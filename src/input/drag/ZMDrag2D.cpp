#include "input/drag/ZMDrag2D.h"

#include "engine/physics/Body2D.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"

namespace Inkleaf {

bool ZMDragOnArea::HasRigidbody() const { return Object().Get<engine::Body2D>(); }

void ZMDragOnArea::InstantiatePlane() {
  engine::SceneObject& plane = engine::SceneObject::Make(Object().Name() + "FallBackDragPlane");
  plane.transform.SetPosition(GetTransform().Position());
  DragAreaController().fallbackPlane = &plane.Add<ZMPlane>();
}

void ZMDragOnArea::DragAnywhereUnlessLimited() {
  if (PlaneInitialised() || DragAreaController().CollidersCount() > 0) return;
  auto& everywhere = engine::World::Get().Persistent<ZMPlane>("DragPlane");
  everywhere.width = everywhere.height = 1000;
  DragAreaController().fallbackPlane = &everywhere;
  DragAreaController().dragOnPlane = true;
}

}  // namespace Inkleaf
