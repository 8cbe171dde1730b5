#include "common/scrolling/UiEventHandler.h"

#include "engine/scene/Time.h"

namespace Inkleaf {

void UiEventHandler::OnFrame() {
  for (float* timer : {&pointerDownTimer, &draggingTimer, &touchingTimer}) *timer += engine::Time::Delta();
}

void UiEventHandler::Press(bool on) {
  isPointerDown = isTouching = on;
  pointerDownTimer = touchingTimer = 0;
}

void UiEventHandler::Drag(bool on) {
  isDragging = isTouching = on;
  draggingTimer = touchingTimer = 0;
}

}  // namespace Inkleaf
