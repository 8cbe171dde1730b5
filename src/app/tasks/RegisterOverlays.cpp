#include "app/RegisterApp.h"
#include "app/tasks/TaskOverlays.h"
#include "app/report/ReportPage.h"
#include "app/tasks/FinishPage.h"
#include "app/tasks/TasksPage.h"
#include "engine/fields/RegisterClass.h"
#include "lesson/runner/intro/OpeningManager.h"
#include "lesson/runner/practice/PracticeManager.h"

namespace Inkleaf {

void RegisterOverlays() {
  engine::RegisterClasses<TasksMainPageOverlay, OpeningMainPageOverlay, PracticeMainPageOverlay, FinishMainPageOverlay,
                          ReportMainPageOverlay>();
}

}  // namespace Inkleaf
