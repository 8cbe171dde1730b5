#include "common/scrolling/UIScrollView.h"

#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"

namespace ZMCommon {

using engine::Box;
using engine::Canvas;
using engine::Rectangle;

namespace {

constexpr float kMaxReleaseSpeed = 2000, kDeceleration = 300;  // pixels a second

Box OnScreen(const Rectangle& rectangle) {
  const Canvas& canvas = *engine::Ref(Canvas::Of(rectangle.Object()));
  Box box;
  for (const glm::vec3 corner : rectangle.Corners()) box.Add(canvas.ToScreen(corner));
  return box;
}

}  // namespace

Box UIScrollView::ViewOnScreen() const { return OnScreen(viewport ? *viewport : Rectangle::Of(*this)); }

void UIScrollView::Measure() {
  measuredView = ViewOnScreen();
  scroller.emplace(measuredView, OnScreen(*container), kMaxReleaseSpeed, kDeceleration);
}

void UIScrollView::OnDragBegun(const engine::Pointer& pointer) {
  Measure();
  touchX = pointer.position.x;
  scroller->DoTouch({touchX, 0});
}

void UIScrollView::OnFrame() {
  if (!scroller) return;
  if (ViewOnScreen() != measuredView) {
    Measure();
    scroller->DoUntouch();  // the row comes back to its ends; a finger has to take it anew
  }
  const glm::vec2 move = scroller->DoUpdate({touchX, 0}, engine::Time::SmoothDelta());
  if (move != glm::vec2(0)) container->SetOffset(container->Offset() + move / Canvas::Of(Object())->Scale());
}

}  // namespace ZMCommon
