/*
 * Turns three kinds of input into the same stroke calls of the base class: start, continue, end.
 * The touch drawer keeps a handle per finger and passes on a point from the camera, while the
 * other two pass on the position of drawPoint. The call-driven drawer reuses one handle for life,
 * and the drag drawer takes a new one per drag. Initialize must run first, since it sets drawPoint
 * or subscribes to the input.
 */
#include "lesson/painting/PaintingDrawers.h"

#include "input/ZMInput.h"
#include "input/drag/ZMDrag.h"
#include "lesson/painting/PaintingDrawerManager.h"
#include "lesson/painting/PaintingUtils.h"

namespace ZM::Painting {

using ZMCommon::ZMTouch;

void PaintingDrawerOnTouch::Initialize() {
  PaintingDrawer::Initialize();
  // Initialize may run again; the flag keeps each handler from being added twice, which would
  // paint every touch twice.
  if (std::exchange(listening, true)) return;
  auto& input = ZMCommon::ZMInput::Instance();
  input.OnTouchDown.Add(this, &PaintingDrawerOnTouch::OnTouchDown);
  input.OnTouching.Add(this, &PaintingDrawerOnTouch::OnTouching);
  input.OnTouchUp.Add(this, &PaintingDrawerOnTouch::OnTouchUp);
}

void PaintingDrawerOnTouch::OnTouchDown(ZMTouch& touch) {
  // The camera is looked up at the first touch, not in Initialize. It has to be set before RayOf,
  // which dereferences it.
  if (!cameraToUse) cameraToUse = engine::Camera::Main();
  OnPaintingStart(NewHandle(touch.fingerId), cameraToUse->GetTransform(), RayOf(touch));
}

void PaintingDrawerOnTouch::OnTouching(ZMTouch& touch) {
  if (const auto id = HandleOf(touch.fingerId)) OnPainting(*id, cameraToUse->GetTransform(), RayOf(touch));
}

void PaintingDrawerOnTouch::OnTouchUp(ZMTouch& touch) {
  if (const auto id = TakeHandle(touch.fingerId)) OnPaintingEnd(*id, cameraToUse->GetTransform(), RayOf(touch));
}

void PaintingDrawerOnCall::Initialize() {
  PaintingDrawer::Initialize();
  drawId = Utils::GetPaintingHandle();
  if (!drawPoint) drawPoint = &Object();
  // This comes last because the first stamp already needs drawId and drawPoint.
  if (drawOnInitialized) StartPainting();
}

void PaintingDrawerOnCall::StartPainting() {
  drawEnabled = true;
  DrawSingle();
}

void PaintingDrawerOnCall::DrawSingle() {
  // TryLockId refuses even the drawer that already holds the id, so a repeated stamp with the same
  // drawId has to give it back first. A lock held by another drawer stays.
  PaintingDrawerManager::TryUnlockId(drawId, *this);  // a stroke starts only with a free handle
  OnPaintingStart(drawId, drawPoint->transform, drawPoint->transform.Position());
}

void PaintingDrawerOnCall::Paint() { OnPainting(drawId, drawPoint->transform, drawPoint->transform.Position()); }

void PaintingDrawerOnCall::StopPainting() {
  drawEnabled = false;
  OnPaintingEnd(drawId, drawPoint->transform, drawPoint->transform.Position());
}

void PaintingDrawerOnDrag::Initialize() {
  PaintingDrawer::Initialize();
  // This stands before the early return, so a drawPoint that was cleared gets its default again on
  // a repeated call.
  if (!drawPoint) drawPoint = &Object();
  if (std::exchange(listening, true)) return;
  auto& drag = Object().Need<Inkleaf::ZMDrag>();
  drag.OnDragStart.Add(this, &PaintingDrawerOnDrag::OnDragStart);
  drag.OnDragging.Add(this, &PaintingDrawerOnDrag::OnDragging);
  drag.OnDragEnd.Add(this, &PaintingDrawerOnDrag::OnDragEnd);
}

void PaintingDrawerOnDrag::OnDragStart() {
  paintingHandle = Utils::GetPaintingHandle();
  OnPaintingStart(paintingHandle, drawPoint->transform, drawPoint->transform.Position());
}

void PaintingDrawerOnDrag::OnDragging() {
  OnPainting(paintingHandle, drawPoint->transform, drawPoint->transform.Position());
}

void PaintingDrawerOnDrag::OnDragEnd() {
  OnPaintingEnd(paintingHandle, drawPoint->transform, drawPoint->transform.Position());
}

}  // namespace ZM::Painting
