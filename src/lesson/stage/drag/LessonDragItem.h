#pragma once

#include "engine/scene/Component.h"
#include "lesson/stage/tweens/TransformInfo.h"

namespace ZM::LK::Lesson {

/// Something that a child drags into the slots of an activity.
class LessonDragItem : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> orgPos;  // the slot to which it goes back

  /// Glides there, the longer the further away it is, and says when it has come.
  void MoveTo(const Inkleaf::TransformInfo& place, engine::Callback<> arrived);
};
ENGINE_DESCRIBE(LessonDragItem, (engine::Component), (orgPos))

/// An activity that hears of its items being picked up and dropped.
struct HearsItemDrags {
  virtual ~HearsItemDrags() = default;
  virtual void HandleItemDragEvent(LessonDragItem& item, bool started) = 0;
};

}  // namespace ZM::LK::Lesson
