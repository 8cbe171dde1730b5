#include "app/RegisterApp.h"
#include "app/popups/LKAgeSelectPopup.h"
#include "app/popups/LKUpdatePopup.h"
#include "engine/fields/RegisterClass.h"
#include "parents/LKSettingOverlay.h"
#include "ui-services/general/LKGeneralPopup.h"

void Inkleaf::RegisterPopups() {
  engine::RegisterClasses<LKGeneralPopup, LKUpdatePopup, LKToggleAgeSelectButton, LKSettingOverlay>();
}
