#include "app/RegisterApp.h"
#include "app/services/LKInitialConnectionController.h"
#include "app/services/LKUINestedScrollRectHelper.h"
#include "app/services/LKWelcomeUI.h"
#include "app/services/RainbowLoading.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterServices() {
  engine::RegisterClasses<LKInitialConnectionController, LKUINestedScrollRectHelper,
                          LKUINestedScrollRectContentMessenger, LKWelcomeUI, LKCustomUIBehavior, RainbowLoading>();
}
