#pragma once

namespace Inkleaf {

void RegisterModules();
void RegisterApp();

// The parts of RegisterApp, one for each subfolder.
void RegisterStart();
void RegisterNavigation();
void RegisterPopups();
void RegisterServices();
void RegisterSchedule();
void RegisterTasks();
void RegisterReport();
void RegisterOverlays();

}  // namespace Inkleaf
