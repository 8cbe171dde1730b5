#include "activities/games/sort/StampDragItem.h"

#include "engine/assets/Template.h"
#include "lesson/sound/GeneralSoundPlayer.h"

namespace Inkleaf::Activity::StampMark {

using engine::Bind;
using engine::Callback;
using engine::Ease;
using engine::SceneObject;
using engine::Tween;

void StampDragItem::Setup(Callback<StampDragItem&> onDragEnd) {
  originTransformInfo.emplace(Object(), Space::Self);
  onDragEndCallback = std::move(onDragEnd);
  if (!drag) drag = &Object().Need<ZMDrag2D>();
  drag->DragAnywhereUnlessLimited();
  drag->OnDragStart.Remove(this, &StampDragItem::Drag_OnDragStart);
  drag->OnDragStart.Add(this, &StampDragItem::Drag_OnDragStart);
  drag->OnDragEnd.Remove(this, &StampDragItem::Drag_OnDragEnd);
  drag->OnDragEnd.Add(this, &StampDragItem::Drag_OnDragEnd);
}

void StampDragItem::RefreshDragEnable() {
  const bool free = IsEnabled() && !isMoving;
  drag->SetEnabled(free);
  if (auto* collider = drag->Object().GetBelow<engine::Collider>(engine::Include::Inactive)) collider->SetEnabled(free);
}

void StampDragItem::SetMoving(bool moving) {
  isMoving = moving;
  RefreshDragEnable();
}

// The end of the shake would move it back, so a stamp that is picked up meanwhile stops shaking.
void StampDragItem::Drag_OnDragStart(ZMDrag&) { shake.Kill(); }

void StampDragItem::ForceStopDragging() {
  if (drag->State() != ZMDrag::DragState::Dragging) return;
  const auto judge = std::exchange(onDragEndCallback, {});
  drag->ForceStopDragging();
  onDragEndCallback = judge;
  MoveBack();
}

void StampDragItem::MoveBack() { GoHome({}); }

void StampDragItem::GoHome(Callback<> callback) {
  SetMoving(true);
  const Callback<> arrived = Bind(this, [this, callback] {
    SetMoving(false);
    callback();
  });
  CommonUtils::DOTransformInfo(*this, *originTransformInfo, arrived, 0.3);
}

void StampDragItem::PlayWrongAndMoveBack() {
  shake = Tween::ShakePosition(Object(), {1, 0, 0}, 0.5, {.vibrato = 10, .randomness = 0})
              .OnDone(Bind(this, &StampDragItem::MoveBack));
}

void StampDragItem::PlayStampMark(SceneObject& area, glm::vec3 place, Callback<> callback) {
  SetMoving(true);
  Start(CorPlayStampMark(&area, place, std::move(callback)));
}

engine::Routine StampDragItem::CorPlayStampMark(engine::Ref<SceneObject> area, glm::vec3 place, Callback<> onAllDone) {
  const auto lift = [this, paper = Object().Parent()->transform.ToLocal(place)](float height, double seconds,
                                                                                Ease ease) {
    return Tween::MoveLocal(Object(), paper + glm::vec3(0, height, 0), seconds).Ease(ease);
  };
  co_await lift(1, 0.2, Ease::OutQuad);
  co_await lift(0, 0.1, Ease::InQuad);
  ZM::LK::Core::GeneralSoundPlayer::PlaySound("IG_SFX_DragDrop");
  co_await engine::Seconds(0.1);

  SceneObject& mark = engine::Duplicate(*markTemplate, area.Get());
  const engine::Transform& point = markPoint ? markPoint->transform : GetTransform();
  mark.SetName("Mark");
  mark.transform.SetPosition(point.Position());
  mark.transform.SetRotation(point.Rotation());
  mark.SetActive(true);
  co_await lift(1, 0.3, Ease::InQuad);
  GoHome(onAllDone);
}

}  // namespace Inkleaf::Activity::StampMark
