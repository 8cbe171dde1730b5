#pragma once

#include "activities/general/drag/LessonDragItem.h"
#include "lesson/chains/FinishListener.h"

namespace ZM::LK::Lesson {

/// On an item that is dropped into an occupied slot: the item there moves to the slot from which this one came.
class ExchangeDragItemBehaviour : public Core::FinishListener {
 public:
  engine::Ref<engine::SceneObject> orgPos;  // the slot that the item came from

  void StartInteract(FinishCallback finishCallback) override;
};
ENGINE_DESCRIBE(ExchangeDragItemBehaviour, (Core::FinishListener), (orgPos))

}  // namespace ZM::LK::Lesson
