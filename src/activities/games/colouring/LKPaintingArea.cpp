#include "activities/games/colouring/LKPaintingArea.h"

namespace Inkleaf::Activity::PaintingActivity {

void LKPaintingDrawer::Initialize() {
  Adopt();
  painting->RegisterStatistic(statistics);
}

void LKPaintingDrawer::OnTouchDown(const ZMTouch& touch, glm::vec2 deltaPos) {
  BeginStroke(touch.fingerId, touch.touchPosition + deltaPos);
}

void LKPaintingDrawer::OnTouching(const ZMTouch& touch, glm::vec2 deltaPos) {
  const std::optional<int> handle = HandleOf(touch.fingerId);
  if (handle) {
    ContinueStroke(*handle, touch.touchPosition + deltaPos);
  } else {
    OnTouchDown(touch, deltaPos);
  }
}

void LKPaintingDrawer::OnTouchUp(const ZMTouch& touch, glm::vec2 deltaPos) {
  EndStroke(touch.fingerId, touch.touchPosition + deltaPos);
}

void LKPaintingArea::Initialize(engine::Callback<CompEvent> handle) {
  ActivityChildComponent::Initialize(std::move(handle));
  if (!paintingDrawer) paintingDrawer = &Object().Need<LKPaintingDrawer>();
  paintingDrawer->Initialize();
}

}  // namespace Inkleaf::Activity::PaintingActivity
