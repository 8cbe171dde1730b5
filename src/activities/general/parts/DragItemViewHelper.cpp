#include "activities/general/parts/DragItemViewHelper.h"

#include "engine/stage/Groups.h"
#include "input/drag/ZMDrag.h"
#include "lesson/props/tweens/InteractTweener.h"

namespace Inkleaf {

namespace InteractTweener = ZM::LK::Utils::InteractTweener;

void DragItemViewHelper::OnCreated() {
  auto& drag = Object().Need<ZMDrag>();
  drag.OnDragStart.Add(this, &DragItemViewHelper::Drag_OnDragStart);
  drag.OnDragEnd.Add(this, &DragItemViewHelper::Drag_OnDragEnd);
  if (!dragingLayer) dragingLayer = Object().Parent();
  // If the item was hidden until now, its origin may have been set already.
  if (!originTransformInfo) RecordOrigin();
}

void DragItemViewHelper::RecordOrigin() {
  fallbackTransformInfo = originTransformInfo.emplace(Object(), Space::World, Object().Parent());
  originSortingOrder = Object().Need<engine::SortingGroup>().order;
}

void DragItemViewHelper::OnStartDraging() {
  Object().SetParent(dragingLayer.Get());
  SetOrder(originSortingOrder + sortingGroupOrderOffset);
}

void DragItemViewHelper::OnDropIntoArea(engine::SceneObject* target) {
  if (target) Object().SetParent(target);
  fallbackTransformInfo.emplace(Object(), Space::World, Object().Parent());
  SetOrder(originSortingOrder);
}

void DragItemViewHelper::OnFallback() {
  Object().SetParent(fallbackTransformInfo.value().parent.Get());
  SetOrder(originSortingOrder);
}

void DragItemViewHelper::SetOrder(int order) { Object().Need<engine::SortingGroup>().order = order; }

void DragItemViewHelper::Drag_OnDragStart(ZMDrag&) {
  if (scaleUp) InteractTweener::ScaleUp(Object());
}

void DragItemViewHelper::Drag_OnDragEnd(ZMDrag&) {
  if (scaleUp) InteractTweener::ScaleToOne(Object());
}

}  // namespace Inkleaf
