#include "engine/ui/ScrollView.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

/// Returns how far content moves beyond its end when a finger pulls it by `beyond`: less and less.
float Rubber(float beyond, float view) {
  if (view <= 0) return 0;
  constexpr float kSoftness = 0.55f;
  return (1 - 1 / (std::abs(beyond) * kSoftness / view + 1)) * view * (beyond < 0 ? -1.f : 1.f);
}

/// One step of a critically damped spring towards an aim, `seconds` away.
float Approach(float at, float aim, float& speed, float seconds, float step) {
  const float strength = 2 / std::max(seconds, 1e-4f), x = strength * step;
  const float fading = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
  const float away = at - aim, change = (speed + strength * away) * step;
  speed = (speed - strength * change) * fading;
  const float next = aim + (away + change) * fading;
  if ((aim > at) == (next > aim)) {
    speed = 0;
    return aim;
  }
  return next;
}

constexpr float kStill = 1;  // units a second

}  // namespace

Box ScrollView::ContentBox() const {
  const Box view = View().LocalBox(), own = content->LocalBox();
  const Transform& from = content->GetTransform();
  const Transform& to = View().GetTransform();
  Box box{glm::vec2(to.ToLocal(from.ToWorld({own.min, 0}))), glm::vec2(to.ToLocal(from.ToWorld({own.max, 0})))};
  const glm::vec2 missing = glm::max((view.max - view.min) - (box.max - box.min), glm::vec2(0)),
                  pivot = content->Pivot();
  box.min -= missing * pivot;
  box.max += missing * (1.f - pivot);
  return box;
}

bool ScrollView::HasHiddenContent() const {
  if (!content) return false;
  const glm::vec2 hidden = ContentBox().Size() - View().LocalBox().Size();
  return (horizontal && hidden.x > 1) || (vertical && hidden.y > 1);
}

glm::vec2 ScrollView::Overshoot(glm::vec2 move) const {
  const Box view = View().LocalBox(), box = ContentBox();
  const glm::vec2 low = box.min + move, high = box.max + move;
  glm::vec2 back(0);
  if (horizontal) back.x = low.x > view.min.x ? view.min.x - low.x : std::max(view.max.x - high.x, 0.f);
  if (vertical) back.y = high.y < view.max.y ? view.max.y - high.y : std::min(view.min.y - low.y, 0.f);
  constexpr float kRounding = 0.01f;
  return {std::abs(back.x) < kRounding ? 0 : back.x, std::abs(back.y) < kRounding ? 0 : back.y};
}

void ScrollView::MoveContent(glm::vec2 by) {
  if (by != glm::vec2(0)) content->SetOffset(content->Offset() + by);
}

glm::vec2 ScrollView::Position() const {
  if (!content) return glm::vec2(0);
  const Box view = View().LocalBox(), box = ContentBox();
  const glm::vec2 hidden = (box.max - box.min) - (view.max - view.min);
  const auto part = [&](int axis) {
    return hidden[axis] > 0.01f ? (view.min[axis] - box.min[axis]) / hidden[axis] : 0.f;
  };
  return {part(0), part(1)};
}

void ScrollView::SetPosition(glm::vec2 position) {
  if (!content) return;
  const Box view = View().LocalBox(), box = ContentBox();
  const glm::vec2 hidden = (box.max - box.min) - (view.max - view.min);
  MoveContent((view.min - position * hidden - box.min) * glm::vec2(horizontal, vertical));
  velocity = glm::vec2(0);
}

void ScrollView::OnDragExpected(const Pointer& pointer) {
  velocity = glm::vec2(0);
  if (ScrollView* around = Object().Parent() ? Object().Parent()->GetAbove<ScrollView>() : nullptr)
    around->OnDragExpected(pointer);
}

void ScrollView::OnDragBegun(const Pointer& pointer) {
  const glm::vec2 way = glm::abs(pointer.position - pointer.start);
  const bool ours = horizontal == vertical || (horizontal ? way.x >= way.y : way.y >= way.x);
  outer = ours || !Object().Parent() ? nullptr : Object().Parent()->GetAbove<ScrollView>();
  if (outer) return outer->OnDragBegun(pointer);
  if (!content) return;
  dragged = true;
  Pointer before = pointer;  // in a slow frame the finger has already come far
  before.position -= pointer.delta;
  fingerAt = before.In(View());
  contentAt = content->Offset();
}

void ScrollView::OnDragged(const Pointer& pointer) {
  if (outer) return outer->OnDragged(pointer);
  if (!dragged || !content) return;
  const glm::vec2 wish = contentAt + pointer.In(View()) - fingerAt, now = content->Offset();
  glm::vec2 move(horizontal ? wish.x - now.x : 0, vertical ? wish.y - now.y : 0);
  if (limit != ScrollLimit::None) {
    const glm::vec2 back = Overshoot(move), view = View().Size();
    move += back;
    if (limit == ScrollLimit::Elastic) move -= glm::vec2(Rubber(back.x, view.x), Rubber(back.y, view.y));
  }
  MoveContent(move);
}

void ScrollView::OnDragEnded(const Pointer& pointer) {
  dragged = false;
  if (outer) outer->OnDragEnded(pointer);
  outer = nullptr;
}

void ScrollView::OnWheel(const Pointer&, glm::vec2 lines) {
  if (!content) return;
  velocity = glm::vec2(0);
  // Turning the wheel down or to the right scrolls forward, also if the view only scrolls in one direction.
  glm::vec2 move = vertical ? glm::vec2(-lines.x, -lines.y) : glm::vec2(lines.y - lines.x, 0);
  move *= wheelStep;
  if (!horizontal) move.x = 0;
  MoveContent(limit == ScrollLimit::None ? move : move + Overshoot(move));
}

void ScrollView::OnEnabled() {
  if (horizontalBar) horizontalBar->onChanged.Add(this, &ScrollView::OnHorizontalBar);
  if (verticalBar) verticalBar->onChanged.Add(this, &ScrollView::OnVerticalBar);
}
void ScrollView::OnDisabled() {
  if (horizontalBar) horizontalBar->onChanged.Remove(this, &ScrollView::OnHorizontalBar);
  if (verticalBar) verticalBar->onChanged.Remove(this, &ScrollView::OnVerticalBar);
  dragged = known = false;
  velocity = glm::vec2(0);
}

void ScrollView::OnHorizontalBar(float part) { SetPosition({part, Position().y}); }
void ScrollView::OnVerticalBar(float part) { SetPosition({Position().x, part}); }

void ScrollView::OnLateFrame() {
  if (!content) return;
  const float time = Time::UnscaledDelta();
  const glm::vec2 back = limit == ScrollLimit::None ? glm::vec2(0) : Overshoot();
  if (!dragged && time > 0 && (back != glm::vec2(0) || velocity != glm::vec2(0))) {
    glm::vec2 move(0);
    for (int axis = 0; axis < 2; ++axis) {
      if (limit == ScrollLimit::Elastic && back[axis] != 0) {
        move[axis] = Approach(0, back[axis], velocity[axis], elasticity, time);
      } else if (inertia) {
        velocity[axis] *= std::pow(slowing, time);
        move[axis] = velocity[axis] * time;
      } else {
        velocity[axis] = 0;
      }
      if (std::abs(velocity[axis]) < kStill) velocity[axis] = 0;
    }
    if (limit == ScrollLimit::Clamped) move += Overshoot(move);
    MoveContent(move);
  }
  const glm::vec2 offset = content->Offset();
  if (dragged && inertia && known && time > 0) {
    constexpr float kQuickness = 10;  // if the finger rests before it is lifted, the content doesn't continue moving
    velocity = glm::mix(velocity, (offset - lastOffset) / time, std::min(time * kQuickness, 1.f));
  }
  lastOffset = offset;
  known = true;
  const glm::vec2 position = Position();
  ShowBars(position);
  if (position == told) return;
  told = position;
  onChanged(position);
}

void ScrollView::ShowBars(glm::vec2 at) {
  if (!horizontalBar && !verticalBar) return;
  const Box view = View().LocalBox(), box = ContentBox();
  const glm::vec2 share = (view.max - view.min) / glm::max(box.max - box.min, glm::vec2(1e-3f));
  ScrollBar* bars[] = {horizontalBar.Get(), verticalBar.Get()};
  for (int axis = 0; axis < 2; ++axis) {
    if (!bars[axis]) continue;
    bars[axis]->size = std::clamp(share[axis], 0.05f, 1.f);
    bars[axis]->value = std::clamp(at[axis], 0.f, 1.f);  // doesn't raise onChanged: the user hasn't moved the bar
  }
}

}  // namespace engine
