#include "engine/fields/RegisterClass.h"
#include "parents/centre/ZMMyCenterData.h"
#include "parents/centre/ZMMyCenterUI.h"

void RegisterCentre() {
  using namespace Inkleaf;
  engine::RegisterClasses<ZMMyCenterServicesOrderData, ZMMyCenterLanguageTextSnippet, ServiceObjectController,
                          SecondaryServiceObjectController, OpenCenterButton, ZMMyCenterUI>();
}
