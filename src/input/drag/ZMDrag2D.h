#pragma once

#include "input/drag/ZMDrag.h"
#include "input/drag/ZMDragAreaController3D.h"

namespace Inkleaf {

/// A drag with an area of its own kind.
class ZMDragOnArea : public ZMDrag {
 public:
  bool HasRigidbody() const override;

  bool PlaneInitialised() { return static_cast<bool>(DragAreaController().fallbackPlane); }
  /// Makes a fallback plane where the object is now.
  void InstantiatePlane();
  /// If there is no surface, the object follows the finger anywhere.
  void DragAnywhereUnlessLimited();
};
ENGINE_DESCRIBE(ZMDragOnArea, (ZMDrag), (InstantiatePlane))

///   "ZMDrag2D": { "settings": { "dragModeType": "MovePhysics" },
///                 "dragAreaController": { "fallbackPlane": "Table", "dragOnPlane": true } }
class ZMDrag2D : public ZMDragOnArea {
 public:
  ZMDragAreaController2D dragAreaController;

  ZMDragAreaController2D& DragAreaController() override { return dragAreaController; }
};
ENGINE_DESCRIBE(ZMDrag2D, (ZMDragOnArea), (dragAreaController))

/// The same with an area that draws the object in.
class ZMDrag3D : public ZMDragOnArea {
 public:
  ZMDragAreaController3D dragAreaController;

  ZMDragAreaController2D& DragAreaController() override { return dragAreaController; }
};
ENGINE_DESCRIBE(ZMDrag3D, (ZMDragOnArea), (dragAreaController))

}  // namespace Inkleaf
