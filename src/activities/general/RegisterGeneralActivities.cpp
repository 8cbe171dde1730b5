#include "activities/general/RegisterGeneralActivities.h"

void Inkleaf::RegisterGeneralActivities() {
  RegisterActivityParts();
  RegisterIdleHints();
  RegisterTapping();
  RegisterAttachActivities();
  RegisterAttachGames();
  RegisterHover();
  RegisterRotate();
}
