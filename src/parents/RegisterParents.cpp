#include "engine/fields/RegisterClass.h"
#include "parents/LKSettingOverlay.h"
#include "parents/MyCenterSheet.h"

void RegisterParents() {
  using namespace Inkleaf;
  engine::RegisterClasses<MyCenterSheet, LKSettingOverlay>();
}
