#include "app/RegisterApp.h"
#include "app/mycentre/MyCenterMainPageView.h"
#include "app/navigation/LKNavigationController.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterNavigation() { engine::RegisterClasses<LKNavigationController, MyCenterMainPageView>(); }
