#include "activities/general/hints/HintEntry.h"

namespace ZM::LK::Lesson {

void HintDragVisual::Show(bool shown) {
  if (finger) finger->SetActive(shown);
  if (dashedLine) dashedLine->Object().SetActive(shown);
}

void HintDrag::SetHint(engine::SceneObject& slot, engine::Collider& object, HintDragVisual& visual, float z) {
  slotTransform = &slot;
  objectCollider = &object;
  hintDragVisual = &visual;
  zOffset = z;
}

bool HintDrag::IsValid() const {
  return objectCollider && objectCollider->IsRunning() && slotTransform && slotTransform->IsActiveInScene();
}

void HintDrag::PlayHint() {
  HideHint();
  const glm::vec3 object = objectCollider->GetTransform().Position(), slot = slotTransform->transform.Position();
  const engine::Box grip = objectCollider->WorldBounds();  // a thing's collider may be above the object's origin
  const glm::vec2 from = grip.Empty() ? glm::vec2(object) : grip.Center(), to(slot);
  const float z = zOffset != 0 ? zOffset : std::min(object.z, slot.z);
  hintDragVisual->Show(true);
  hintDragVisual->dashedLine->DrawLine({from, z - 2}, {to, z - 2});

  engine::SceneObject& finger = *hintDragVisual->finger;
  constexpr float drawnTowards = 45;  // degrees; the picture shows a finger that points up and to the right
  finger.transform.SetPosition({from, z - 3});
  if (hintDragVisual->turnsFinger) {
    finger.transform.SetLocalAngles({0, 0, glm::degrees(std::atan2(to.y - from.y, to.x - from.x)) - drawnTowards});
  }
  hintSequence =
      engine::Tween::Move(finger, {to, z - 3}, 1).Ease(engine::Ease::Linear).Loops(3).OnDone(engine::Bind(this, [this] {
        hintDragVisual->Show(false);
      }));
}

void HintDrag::HideHint() {
  if (!hintSequence) return;
  hintSequence.Kill();
  if (hintDragVisual) hintDragVisual->Show(false);
}

void HintDrag::OnLevelOnGoingChanges(bool onGoing) {
  if (!onGoing) HideHint();
}

}  // namespace ZM::LK::Lesson
