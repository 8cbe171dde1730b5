#pragma once

#include "lesson/props/tweens/TransformInfo.h"

#include <optional>

namespace Inkleaf {

class ZMDrag;

/// Beside a ZMDrag2D and a SortingGroup: lifts the thing above the others while it is dragged, and remembers where it
/// flies back to.
class DragItemViewHelper : public engine::Component {
 public:
  bool scaleUp = true;  // it grows a little under the finger
  int sortingGroupOrderOffset = 4;
  engine::Ref<engine::SceneObject> dragingLayer;  // its parent while it is dragged; default: its own

  std::optional<TransformInfo> originTransformInfo, fallbackTransformInfo;
  int originSortingOrder = 0;

  /// Where it is now is its origin, and where it flies back to.
  void RecordOrigin();
  void OnStartDraging();
  /// It belongs where it is now, under the target where one is given.
  void OnDropIntoArea(engine::SceneObject* target);
  void ResetFallbackToOrigin() { fallbackTransformInfo = originTransformInfo; }
  /// Back under the parent to which it belongs. The caller moves it.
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
