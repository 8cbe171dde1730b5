#pragma once

#include "app/tasks/Medal.h"
#include "app/tasks/RemoteIcon.h"
#include "content/catalogue/CourseInfo.h"
#include "engine/stage/Groups.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// A day of the course, shown as a lantern. The current day is larger and highlighted. Later days are pale until they
/// are tapped.
class LessonItem : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> hanging;  // the part that swings
  engine::Ref<RemoteIcon> lessonIcon;
  engine::Ref<engine::Text> dayText, lessonNameText;
  engine::Ref<Medal> medalIcon;
  engine::Ref<engine::SceneObject> newTag, handIcon, calling, lantern;
  engine::Ref<engine::Fade> asleep;
  engine::Ref<engine::Rectangle> fenno;
  // Fenno's places; under every second lantern there is no room, so he sits beside it
  glm::vec2 fennoBelow{0}, fennoBeside{0};
  glm::vec2 fennoAtSign{0};  // the signpost to the next semester stands below the last lantern

  void SetStaticData(::LK::Core::CourseInfo& course);
  /// `today` is the current day of this semester, or null.
  void RefreshDynamicData(const ::LK::Core::CourseInfo* today, bool celebrate);
  void OnButtonClick();

  void OnFrame() override;

 private:
  engine::Routine WakeUp();
  engine::Routine Begin(glm::vec2 from);

  engine::Ref<::LK::Core::CourseInfo> courseInfo;
  engine::RoutineHandle waking, beginning;
};
ENGINE_DESCRIBE(LessonItem, (engine::Component),
                (hanging, lessonIcon, dayText, lessonNameText, medalIcon, newTag, handIcon, calling, lantern, asleep,
                 fenno, fennoBelow, fennoBeside, fennoAtSign, OnButtonClick))

}  // namespace Inkleaf
