#include "input/drag/ZMDrag2D.h"

#include "engine/physics/Body2D.h"
#include "engine/scene/SceneObject.h"

namespace Inkleaf {

bool ZMDrag2D::HasRigidbody() const { return Object().Get<engine::Body2D>(); }

void ZMDrag2D::InstantiatePlane() {
  engine::SceneObject& plane = engine::SceneObject::Make(Object().Name() + "FallBackDragPlane");
  plane.transform.SetPosition(GetTransform().Position());
  dragAreaController.fallbackPlane = &plane.Add<ZMPlane>();
}

}  // namespace Inkleaf
