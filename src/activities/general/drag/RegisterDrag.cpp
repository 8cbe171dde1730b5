#include "activities/general/drag/LessonDragItem.h"
#include "engine/fields/RegisterClass.h"

void RegisterDrag() {
  using namespace ZM::LK::Lesson;
  engine::RegisterClasses<LessonDragItem>();
}
