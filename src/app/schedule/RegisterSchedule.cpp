#include "app/schedule/S1LessonMainPageView.h"
#include "app/schedule/WeekSlider.h"
#include "engine/fields/RegisterClass.h"

void RegisterSchedule() {
  using namespace Inkleaf;
  engine::RegisterClasses<LessonItem, WeekKnowledge, WeekItem, ScrollBackgroundPane, WeekList, BottomScroller,
                          WeekSlider, SemesterCurtain, SemesterToggleBtn, WeekSelectBtn, LessonSelectPanel,
                          S1LessonMainPageView>();
}
