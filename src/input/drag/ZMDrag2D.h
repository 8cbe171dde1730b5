#pragma once

#include "input/drag/ZMDrag.h"

namespace Inkleaf {

///   "ZMDrag2D": { "settings": { "dragModeType": "MovePhysics" },
///                 "dragAreaController": { "fallbackPlane": "Table", "dragOnPlane": true } }
class ZMDrag2D : public ZMDrag {
 public:
  ZMDragAreaController2D dragAreaController;

  ZMDragAreaController2D& DragAreaController() override { return dragAreaController; }
  bool HasRigidbody() const override;

  bool PlaneInitialised() const { return static_cast<bool>(dragAreaController.fallbackPlane); }
  /// Makes a fallback plane where the object is now.
  void InstantiatePlane();
  /// Where nobody has said on what it moves, it follows the finger anywhere.
  void DragAnywhereUnlessLimited();
};
ENGINE_DESCRIBE(ZMDrag2D, (ZMDrag), (dragAreaController, InstantiatePlane))

}  // namespace Inkleaf
