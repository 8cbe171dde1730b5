#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/ui/Pointer.h"

namespace Inkleaf {

/// Whether the interface is being touched, and for how long it has been so.
class UiEventHandler : public engine::Component, public engine::TakesPresses, public engine::TakesDrags {
 public:
  engine::Event<> onRectTransformDimensionsChange;

  bool IsPointerDown() const { return isPointerDown; }
  bool IsDragging() const { return isDragging; }
  bool IsTouching() const { return isTouching; }
  // Seconds since the touch began or ended.
  float PointerDownTimer() const { return pointerDownTimer; }
  float DraggingTimer() const { return draggingTimer; }
  float TouchingTimer() const { return touchingTimer; }

  void OnPressed(const engine::Pointer&) override { Press(true); }
  void OnReleased(const engine::Pointer&) override { Press(false); }
  void OnDragBegun(const engine::Pointer&) override { Drag(true); }
  void OnDragEnded(const engine::Pointer&) override { Drag(false); }
  void OnRectChanged() override { onRectTransformDimensionsChange(); }
  void OnFrame() override;

 private:
  void Press(bool on);
  void Drag(bool on);

  bool isPointerDown = false, isDragging = false, isTouching = false;
  float pointerDownTimer = 0, draggingTimer = 0, touchingTimer = 0;
};
ENGINE_DESCRIBE(UiEventHandler, (engine::Component), ())

}  // namespace Inkleaf
