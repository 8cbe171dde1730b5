#include "activities/general/hints/WayHint.h"

#include "activities/general/hints/HintSystem.h"
#include "input/drag/ZMDrag.h"

#include <algorithm>

namespace ZM::LK::Lesson {

using Inkleaf::ZMDrag;

void WayHint::HandleCompEvent(CompEvent compEvent) {
  ActivityChildComponent::HandleCompEvent(compEvent);
  if (compEvent == CompEvent::PracticeEnd && hints) std::exchange(hints, {})->Object().Destroy();
  if (compEvent != CompEvent::PracticeStart) return;
  hints = &HintSystemHelper::InstantiateHint(Object(), {.waitTime = waitTime, .hintDragVisual = hintDragVisual});
  hints->onHintDue = engine::Bind(this, &WayHint::AskForWay);
}

void WayHint::AskForWay() {
  hints->ClearHints();
  const KnowsWay* game = Object().GetAbove<KnowsWay>();
  const auto way = game ? game->OpenWay() : std::nullopt;
  if (!way) return;
  // A finger that holds a thing still is no touch for the hint system.
  const auto isHeld = [](const ZMDrag* drag) { return drag->State() == ZMDrag::DragState::Dragging; };
  if (std::ranges::any_of(dynamic_cast<const Component&>(*game).Object().GetAllBelow<ZMDrag>(), isHeld)) return;
  if (auto* thing = way->thing->Object().GetBelow<engine::Collider>()) {
    hints->AddHintDrag(glm::vec3(way->area->WorldBounds().Center(), 0), *thing);
  }
}

}  // namespace ZM::LK::Lesson
