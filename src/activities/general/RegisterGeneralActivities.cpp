#include "activities/general/RegisterGeneralActivities.h"

void Inkleaf::RegisterGeneralActivities() {
  RegisterActivityParts();
  RegisterIdleHints();
  RegisterTapping();
}
