#include "lesson/props/layout/SVGScroller.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

#include <algorithm>

namespace ZM::LK::Core {

void SVGScroller::OnStarted() {
  if (!VerticalScroll && !HorizontalScroll) {
    engine::log::Warning("VerticalScroll and HorizontalScroll shall at least select one!");
  }
  Refresh();
}

engine::Camera* SVGScroller::GetCamera() {
  if (!camera) camera = engine::Camera::Main();
  return camera.Get();
}

void SVGScroller::Refresh() {
  const engine::Box strip = container->LocalBounds();
  const glm::vec2 moved = container->GetTransform().LocalPosition();
  scroller.emplace(scrollerView->WorldBounds(), engine::Box{strip.min + moved, strip.max + moved}, 100.f, 100.f);
  finger.reset();
}

void SVGScroller::OnFrame() {
  if (!GetCamera() || !scroller || !scrollerEnable) return;
  glm::vec2 at = GetWorldPosition(engine::Touches::LastPosition());
  if (!finger) {
    for (const engine::Touch& touch : engine::Touches::All()) {
      if (touch.phase != engine::TouchPhase::Began) continue;
      finger = touch.id;
      scroller->DoTouch(at = GetWorldPosition(touch.position));
      break;
    }
  } else {
    const engine::Touch* touch = engine::Touches::Find(*finger);
    if (touch) at = GetWorldPosition(touch->position);
    if (!touch || touch->IsOver()) {
      finger.reset();
      scroller->DoUntouch();
    }
  }
  const glm::vec2 move = scroller->DoUpdate(at, engine::Time::SmoothDelta());
  engine::Transform& strip = container->GetTransform();
  strip.SetLocalPosition(strip.LocalPosition() +
                         glm::vec3(HorizontalScroll ? move.x : 0, VerticalScroll ? move.y : 0, 0));
}

glm::vec3 SVGScroller::GetWorldPosition(glm::vec2 mousePosition) {
  return GetCamera()->ToWorld(mousePosition, container->GetTransform().LocalPosition().z);
}

void SVGScroller::ResetScrollerViewToCamera() {
  scrollerView->size = -2.f * GetCamera()->View().min;
  scrollerView->offset = {0, 0};
}

void SVGScroller::ResetHoriontalWidth() {
  const auto count = static_cast<float>(container->Object().Children().size());
  const float width = count > 0 ? ChildBound.x * count + ChildGap.x * (count - 1) : 0;
  container->size = {width, 0};
  container->offset = {width / 2, 0};
}

void SVGScroller::ResetChildPosition() {
  float x = 0;
  for (engine::SceneObject* child : container->Object().Children()) {
    child->transform.SetLocalPosition({x, 0, 0});
    x += ChildBound.x + ChildGap.x;
  }
}

float SVGScroller::DeltaX() const { return -container->GetTransform().LocalPosition().x - WindowWidth() / 2; }

void SVGScroller::SetDeltaX(float value) {
  const float most = std::max(container->LocalBounds().Size().x - WindowWidth(), 0.f);
  engine::Transform& strip = container->GetTransform();
  glm::vec3 place = strip.LocalPosition();
  place.x = -std::clamp(value, 0.f, most) - WindowWidth() / 2;
  strip.SetLocalPosition(place);
  if (scroller) Refresh();  // otherwise it would still stop at the old ends
}

void SVGScroller::SetScrollerEnable(bool flag) {
  if (flag) Refresh();
  scrollerEnable = flag;
}

}  // namespace ZM::LK::Core
