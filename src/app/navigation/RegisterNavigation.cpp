#include "app/mycentre/MyCenterMainPageView.h"
#include "app/navigation/LKNavigationController.h"
#include "app/navigation/LKNavigationMenuViewController.h"
#include "app/navigation/LKWeChatStandaloneButton.h"
#include "engine/fields/RegisterClass.h"

void RegisterNavigation() {
  using namespace Inkleaf;
  engine::RegisterClasses<LKNavigationController, MyCenterMainPageView, LKNavigationUIMenuButton, LKNavigationMenuView,
                          LKMyCenterStandaloneButton, LKFAQStandaloneButton, LKReferralStandaloneButton,
                          LKWeChatStandaloneButton>();
}
