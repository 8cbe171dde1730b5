#pragma once

#include "activities/general/drag/LessonDragItem.h"
#include "lesson/chains/FinishListener.h"

namespace ZM::LK::Lesson {

/// Stands on a drag item that is dropped into a slot: what lay there goes where the item came from.
class ExchangeDragItemBehaviour : public Core::FinishListener {
 public:
  engine::Ref<engine::SceneObject> orgPos;  // the slot that the item came from

  void StartInteract(FinishCallback finishCallback) override;
};
ENGINE_DESCRIBE(ExchangeDragItemBehaviour, (Core::FinishListener), (orgPos))

}  // namespace ZM::LK::Lesson
