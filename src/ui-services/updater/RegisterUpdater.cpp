#include "engine/fields/RegisterClass.h"
#include "ui-services/updater/ZMUpdater.h"

void RegisterUpdater() { engine::RegisterClasses<Inkleaf::ZMUpdater>(); }
