#include "activities/general/attach/DropArea.h"

#include "activities/general/drag/DraggableItem.h"
#include "lesson/stage/hosts/LessonAnimal.h"

namespace ZM::LK::Lesson {

void DropArea::DoInitialize() {
  if (!colliderArea) colliderArea = Object().GetBelow<engine::Collider>(engine::Include::Inactive);
  Required(colliderArea, "colliderArea");
  FinishListener::DoInitialize();
}

void DropArea::ResetListener() {
  FinishListener::ResetListener();
  OnFinish = {};
}

void DropArea::ToggleBasicHint(bool on) {
  on = on && !IsFull();
  if (!hintVisual || std::exchange(inHint, on) == on) return;
  if (Core::LessonAnimal* animal = AnimalOn(*hintVisual)) return animal->ToggleBasicHint(on);
  if (!visualOriginalScale) visualOriginalScale = hintVisual->transform.LocalScale();
  growing.Kill();
  growing =
      engine::Tween::Scale(*hintVisual, *visualOriginalScale * (on ? 1.1f : 1), 0.25).Ease(engine::Ease::InOutQuad);
}

}  // namespace ZM::LK::Lesson
