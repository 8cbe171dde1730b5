#include "activities/general/drag/DraggableItem.h"

#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/stage/Collider.h"
#include "engine/stage/Groups.h"
#include "input/drag/ZMDrag2D.h"
#include "lesson/props/tweens/InteractTweener.h"
#include "lesson/props/tweens/TweenerDestroyHelper.h"
#include "lesson/stage/hints/HintHelper.h"
#include "lesson/stage/hosts/LessonAnimal.h"

#include <glm/geometric.hpp>

namespace ZM::LK::Lesson {

using namespace Utils;
using engine::Include;
using engine::SceneObject;
using engine::Tween;
using Inkleaf::TransformInfo;

namespace {
double FlightSeconds(glm::vec2 from, glm::vec2 to) {
  constexpr double kSpeed = 20;
  return glm::distance(from, to) / kSpeed;
}
}  // namespace

Core::LessonAnimal* AnimalOn(const SceneObject& visual) {
  auto* animal = visual.GetBelow<Core::LessonAnimal>();
  if (animal) animal->Initialize();  // it isn't initialised if it was placed without a LessonAnimalHolder
  return animal;
}

TransformInfo PlaceOn(SceneObject& target, const SceneObject& item) {
  TransformInfo place(target, Inkleaf::Space::World, &target);
  place.scale = target.transform.WorldScale();
  if (item.Parent()) place.scale /= item.Parent()->transform.WorldScale();
  return place;
}

double GlideSeconds(const SceneObject& item, glm::vec3 to) {
  return FlightSeconds(item.transform.Position(), to) + 0.2;
}

Tween Sink(SceneObject& item) {
  return Tween::MoveLocal(item, engine::Axis::Y, item.transform.LocalPosition().y - 0.2f, 0.2)
      .Ease(engine::Ease::InBack);
}

void DraggableItem::SetupDrag() {
  ResetOriginPos();
  if (const auto* group = Object().Get<engine::SortingGroup>()) originalSortingOrder = group->order;
  if (drag) return;  // set up before
  drag = Object().GetBelow<Inkleaf::ZMDrag2D>(Include::Inactive);
  if (!drag) return engine::log::Error("LessonDragItem: there is no ZMDrag2D found under {}!", Object().Name());
  drag->ForceStopDragging();
  drag->settings.maxTouches = 1;
  drag->DragAnywhereUnlessLimited();
  drag->OnDragStart.Add(this, &DraggableItem::Drag_OnDragStart);
  drag->OnDragEnd.Add(this, &DraggableItem::Drag_OnDragEnd);
}

void DraggableItem::ToggleDrag(bool on) {
  if (!drag) return;
  drag->SetEnabled(on);
  if (auto* collider = drag->Object().GetBelow<engine::Collider>(Include::Inactive)) collider->SetEnabled(on);
  drag->ForceStopDragging();
}

void DraggableItem::ForceStopDragging() {
  if (!drag || drag->State() != Inkleaf::ZMDrag::DragState::Dragging) return;
  drag->ForceStopDragging();
  MoveBack();
}

bool DraggableItem::WasOnlyTapped() const { return drag && drag->WasOnlyTapped(); }

void DraggableItem::Drag_OnDragStart() {
  atHome = false;
  KillTween();
  ToggleHint(false);
  ToggleUIHint(false);
  ScaleBy(1.1f);
  SetOrder(originalSortingOrder + sortingGroupOrderOffset);
}

void DraggableItem::Drag_OnDragEnd() { ScaleBy(1); }

void DraggableItem::ScaleBy(float factor) {
  if (scaleUp)
    TweenerDestroyHelper::Record(Object(), Tween::Scale(Object(), originalLocalPosition->scale * factor, 0.1));
}

void DraggableItem::MoveBack(engine::Callback<> arrived) {
  const TransformInfo& home = originalLocalPosition.value();
  const engine::Callback<> land = engine::Bind(this, [this, arrived] {
    atHome = true;
    ResetSortingOrder();
    arrived();
  });
  const double seconds = FlightSeconds(GetTransform().LocalPosition(), home.position) + extraHomeSeconds;
  Inkleaf::CommonUtils::DOTransformInfo(*this, home, land, seconds, engine::Ease::OutQuad);
}

void DraggableItem::KillTween() { Tween::KillAll(Object()); }

void DraggableItem::SetOrder(int order) {
  if (auto* group = Object().Get<engine::SortingGroup>()) group->order = order;
}

void DraggableItem::ToggleHint(bool on) {
  if (!showVisualHint || !drag || std::exchange(inHint, on) == on) return;
  if (Core::LessonAnimal* animal = AnimalOn(Object())) return animal->ToggleBasicHint(on);
  if (on) return InteractTweener::Breathing(Object(), true);
  TweenerDestroyHelper::KillTween(Object(), true);  // completes a hop, so that the item doesn't stay in the air
  GetTransform().SetLocalScale(originalLocalPosition->scale);
}

void DraggableItem::ToggleUIHint(bool on) {
  if (on == (uiHintID >= 0) || !engine::World::IsRunning()) return;
  if (!on) return Core::HintHelper::StopTapHint(std::exchange(uiHintID, -1));
  Core::HintHelper::ShowTapHintAt(GetTransform().Position(), &Object(), uiHintID);
}

void DraggableItem::ShowInteractHint(double delay) {
  if (!showVisualHint || !atHome) return;
  if (Core::LessonAnimal* animal = AnimalOn(Object())) return animal->ShowInteractHint();
  InteractTweener::Jump(Object(), delay);
}

}  // namespace ZM::LK::Lesson
