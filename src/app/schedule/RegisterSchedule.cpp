#include "app/RegisterApp.h"
#include "app/schedule/S1LessonMainPageView.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterSchedule() { engine::RegisterClasses<S1LessonMainPageView>(); }
