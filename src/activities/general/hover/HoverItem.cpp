#include "activities/general/hover/HoverItem.h"

#include "input/drag/ZMDrag2D.h"
#include "lesson/stage/LessonUtils.h"

namespace ZM::LK::Lesson {

using namespace Inkleaf::CommonUtils;

void HoverItem::Setup(engine::Callback<HoverItem&, DragEventType> callback) {
  dragCallback = std::move(callback);
  SetupDrag();
  if (!drag) return;
  drag->OnDragging.Remove(this, &HoverItem::Drag_OnDragging);
  drag->OnDragging.Add(this, &HoverItem::Drag_OnDragging);
  for (const auto* steps : {&playIdle, &playDragStart, &playDraging, &playHovering})
    DoMultiInitialize(*steps, Object().Name());
}

void HoverItem::Drag_OnDragStart() {
  DraggableItem::Drag_OnDragStart();
  dragCallback(*this, DragEventType::DragStart);
}

void HoverItem::Drag_OnDragEnd() {
  DraggableItem::Drag_OnDragEnd();
  dragCallback(*this, DragEventType::DragEnd);
}

void HoverItem::SetHoverState(HoverState state) {
  if (std::exchange(hoverState, state) == state) return;
  const FinishListeners* steps[] = {&playIdle, &playDragStart, &playDraging, &playHovering};
  DoMultiStartInteract(*steps[static_cast<int>(state)]);
}

void HoverItem::OnDrop() {
  if (moveBackOnDrop) return MoveBack();
  ResetSortingOrder();
}

void HoverItem::HideInSmoke() {
  engine::Tween::Scale(Object(), {0.01f, 0.01f, 1}, 0.3).Ease(engine::Ease::InBack);
  if (auto* stage = Core::LessonUtils::Instance()) stage->PlaySmokeEffectAt(GetTransform().Position(), 0.2f);
  CallAfter(0.7, engine::Bind(this, [this] { Object().SetActive(false); }));
}

}  // namespace ZM::LK::Lesson
