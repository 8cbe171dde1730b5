#pragma once

#include "app/tasks/Medal.h"
#include "app/tasks/RemoteIcon.h"
#include "content/catalogue/CourseInfo.h"
#include "engine/stage/Groups.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// A day's lantern. Today's is larger and calls; those after it sleep until they are tapped.
class LessonItem : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> hanging;  // what swings
  engine::Ref<RemoteIcon> lessonIcon;
  engine::Ref<engine::Text> dayText, lessonNameText;
  engine::Ref<Medal> medalIcon;
  engine::Ref<engine::SceneObject> newTag, handIcon, calling, lantern;
  engine::Ref<engine::Fade> asleep;
  engine::Ref<engine::Rectangle> fenno;
  glm::vec2 fennoBelow{0}, fennoBeside{0};  // every second lantern hangs too low to sit under

  void SetStaticData(::LK::Core::CourseInfo& course);
  /// `today` is of the same semester, or none.
  void RefreshDynamicData(const ::LK::Core::CourseInfo* today, bool celebrate);
  void OnButtonClick();

  void OnFrame() override;

 private:
  engine::Routine WakeUp();

  engine::Ref<::LK::Core::CourseInfo> courseInfo;
  engine::RoutineHandle waking;
};
ENGINE_DESCRIBE(LessonItem, (engine::Component),
                (hanging, lessonIcon, dayText, lessonNameText, medalIcon, newTag, handIcon, calling, lantern, asleep,
                 fenno, fennoBelow, fennoBeside, OnButtonClick))

}  // namespace Inkleaf
