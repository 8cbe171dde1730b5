#include "app/RegisterApp.h"
#include "app/tasks/FinishPage.h"
#include "app/tasks/TasksPage.h"
#include "engine/fields/RegisterClass.h"

namespace Inkleaf {

void RegisterTasks() { engine::RegisterClasses<Medal, RemoteIcon, TaskItem, TasksPage, TaskConfigure, FinishPage>(); }

}  // namespace Inkleaf
