#include "app/mycentre/MyCenterMainPageController.h"

#include "app/navigation/LKNavigationController.h"
#include "framework/events/ModuleEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "parents/centre/ZMMyCenter.h"

namespace Inkleaf {
namespace {
auto& ScreenEvent() { return ZM::Base::ZMBaseEventAggregator::GetEvent<ZM::Base::OnModuleOnScreenEvent>(); }
}  // namespace

void MyCenterMainPageController::HandleOnStart() {
  ScreenEvent().Subscribe(this, &MyCenterMainPageController::OnModuleOnScreen);
}

void MyCenterMainPageController::HandleOnStop() {
  ScreenEvent().Unsubscribe(this, &MyCenterMainPageController::OnModuleOnScreen);
}

void MyCenterMainPageController::OnModuleOnScreen(const std::string& moduleName, bool onScreen) {
  const auto navigation = LKNavigationController::Instance();
  // Ignores the event if the centre is hidden because another main page was opened, or for a service's page that
  // returns to it.
  if (moduleName == "ZMMyCenter" && !onScreen && !ZMMyCenter::IsMakingRoom() &&
      navigation->CurrentMainPageController() == this) {
    navigation->ChangeToPreviousMainPage();
  }
}

}  // namespace Inkleaf
