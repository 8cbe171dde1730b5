#include "common/scrolling/UIScrollView.h"

#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"

namespace ZMCommon {

using engine::Box;
using engine::Canvas;
using engine::Rectangle;

namespace {

constexpr float kMaxReleaseSpeed = 2000, kDeceleration = 300;  // pixels a second

Box OnScreen(const Rectangle& rectangle, const Canvas& canvas) {
  Box box;
  for (const glm::vec3 corner : rectangle.Corners()) box.Add(canvas.ToScreen(corner));
  return box;
}

}  // namespace

void UIScrollView::OnStarted() {
  const Canvas& canvas = *engine::Ref(Canvas::Of(Object()));
  const Rectangle& view = viewport ? *viewport : Rectangle::Of(*this);
  scroller.emplace(OnScreen(view, canvas), OnScreen(*container, canvas), kMaxReleaseSpeed, kDeceleration);
}

void UIScrollView::OnDragBegun(const engine::Pointer& pointer) {
  touchX = pointer.position.x;
  scroller->DoTouch({touchX, 0});
}

void UIScrollView::OnFrame() {
  const glm::vec2 move = scroller->DoUpdate({touchX, 0}, engine::Time::SmoothDelta());
  if (move != glm::vec2(0)) container->SetOffset(container->Offset() + move / Canvas::Of(Object())->Scale());
}

}  // namespace ZMCommon
