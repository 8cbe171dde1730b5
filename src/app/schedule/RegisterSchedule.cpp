#include "app/RegisterApp.h"
#include "app/schedule/S1LessonMainPageView.h"
#include "app/schedule/WeekSlider.h"
#include "engine/fields/RegisterClass.h"

namespace Inkleaf {

void RegisterSchedule() {
  engine::RegisterClasses<LessonItem, WeekKnowledge, WeekItem, ScrollBackgroundPane, WeekList, BottomScroller,
                          WeekSlider, SemesterCurtain, SemesterToggleBtn, WeekSelectBtn, LessonSelectPanel,
                          S1LessonMainPageView>();
}

}  // namespace Inkleaf
