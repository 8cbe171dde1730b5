#pragma once

#include "lesson/props/tweens/TransformInfo.h"

#include <optional>

namespace Inkleaf {

class ZMDrag;

/// Draws an item above the others while it is dragged, and stores the place to which it returns. It needs a ZMDrag2D
/// and a SortingGroup on the same object.
class DragItemViewHelper : public engine::Component {
 public:
  bool scaleUp = true;  // it grows a little under the finger
  int sortingGroupOrderOffset = 4;
  engine::Ref<engine::SceneObject> dragingLayer;  // its parent while it is dragged; default: the original one

  std::optional<TransformInfo> originTransformInfo, fallbackTransformInfo;
  int originSortingOrder = 0;

  /// Stores the current place as its origin, and as the place to which it returns.
  void RecordOrigin();
  void OnStartDraging();
  /// Stores the current place as the one to which it returns. If there is a target, that becomes its parent.
  void OnDropIntoArea(engine::SceneObject* target);
  void ResetFallbackToOrigin() { fallbackTransformInfo = originTransformInfo; }
  /// Restores its parent and sorting order. The caller moves it.
  void OnFallback();

  void OnCreated() override;

 protected:
  virtual void Drag_OnDragStart(ZMDrag& drag);
  virtual void Drag_OnDragEnd(ZMDrag& drag);

 private:
  void SetOrder(int order);
};
ENGINE_DESCRIBE(DragItemViewHelper, (engine::Component), (scaleUp, sortingGroupOrderOffset, dragingLayer))

}  // namespace Inkleaf
