#include "app/mycentre/MyCenterMainPageView.h"
#include "app/navigation/LKNavigationController.h"
#include "engine/fields/RegisterClass.h"

void RegisterNavigation() {
  using namespace Inkleaf;
  engine::RegisterClasses<LKNavigationController, MyCenterMainPageView>();
}
