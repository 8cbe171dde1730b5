#include "app/RegisterApp.h"
#include "app/start/LKInitialConnectionController.h"
#include "common/scrolling/LKUINestedScrollRectHelper.h"
#include "app/start/LKWelcomeUI.h"
#include "lesson/runner/intro/RainbowLoading.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterServices() {
  engine::RegisterClasses<LKInitialConnectionController, LKUINestedScrollRectHelper,
                          LKUINestedScrollRectContentMessenger, LKWelcomeUI, LKCustomUIBehavior, RainbowLoading>();
}
