#pragma once

#include "activities/general/drag/DraggableItem.h"
#include "lesson/chains/FinishListeners.h"

namespace ZM::LK::Lesson {

enum class DragEventType { DragStart, Draging, DragEnd };

/// Something that a child holds over a HoverArea: a watering can, a sponge.
class HoverItem : public DraggableItem {
 public:
  enum class HoverState { Idle, DragStart, Draging, Hovering };

  float fillSpeed = 0.5f;  // the part of an area that it fills in a second
  bool moveBackOnDrop = true;
  Inkleaf::CommonUtils::FinishListeners playIdle, playDragStart, playDraging, playHovering;  // as each state begins

  void Setup(engine::Callback<HoverItem&, DragEventType> dragCallback);
  HoverState TheHoverState() const { return hoverState; }
  void SetHoverState(HoverState state);
  void OnDrop();
  void HideInSmoke();

 protected:
  void Drag_OnDragStart() override;
  void Drag_OnDragEnd() override;

 private:
  void Drag_OnDragging() { dragCallback(*this, DragEventType::Draging); }

  engine::Callback<HoverItem&, DragEventType> dragCallback;
  HoverState hoverState = HoverState::Idle;
};
ENGINE_DESCRIBE(HoverItem, (DraggableItem),
                (fillSpeed, moveBackOnDrop, playIdle, playDragStart, playDraging, playHovering))

}  // namespace ZM::LK::Lesson
