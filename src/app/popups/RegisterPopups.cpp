#include "app/popups/LKAgeSelectPopup.h"
#include "app/popups/LKUpdatePopup.h"
#include "engine/fields/RegisterClass.h"
#include "ui-services/general/LKGeneralPopup.h"

void RegisterPopups() {
  using namespace Inkleaf;
  engine::RegisterClasses<LKGeneralPopup, LKUpdatePopup, LKToggleAgeSelectButton>();
}
