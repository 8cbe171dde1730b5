#include "app/list/LessonsMainPageView.h"
#include "engine/fields/RegisterClass.h"

void RegisterList() {
  using namespace Inkleaf;
  engine::RegisterClasses<LessonsMainPageView, LessonsManager, SemesterButton, WeekButton, WeekManager, CourseItem>();
}
