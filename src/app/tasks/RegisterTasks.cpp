#include "app/report/ReportPage.h"
#include "app/tasks/FinishPage.h"
#include "app/tasks/TaskOverlays.h"
#include "app/tasks/TasksPage.h"
#include "app/tasks/VideoMainPageOverlay.h"
#include "engine/fields/RegisterClass.h"
#include "lesson/runner/intro/OpeningManager.h"
#include "lesson/runner/practice/PracticeManager.h"

void RegisterTasks() {
  using namespace Inkleaf;
  engine::RegisterClasses<Medal, RemoteIcon, TaskItem, TasksPage, TaskConfigure, FinishPage, VideoMainPageOverlay>();
  engine::RegisterClasses<TasksMainPageOverlay, OpeningMainPageOverlay, PracticeMainPageOverlay, FinishMainPageOverlay,
                          ReportMainPageOverlay>();
}
