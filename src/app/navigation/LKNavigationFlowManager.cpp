#include "app/navigation/LKNavigationFlowManager.h"

#include "common/log/LKLogger.h"

namespace Inkleaf {

void LKNavigationFlowManager::MoveToMainPageController(LKMainPageController* target) {
  if (!target) return;
  const std::string name = target->Label();
  LKLogger::Log("Change main page: " + name);
  if (!target->CanShowCondition()) return LKLogger::LogError(name + " can't be shown now");
  if (isChangingPage) return LKLogger::LogError(name + " can't be shown while the screen turns for another page");
  if (current == target) return LKLogger::Log("Same!");

  previous = std::exchange(current, target);
  if (!previous || previous->OrientationType() == target->OrientationType()) return OnOrientationPrepared();
  isChangingPage = true;
  ZM::Base::ZMBaseOrientationController::Instance().ChangeOrientation(
      target->OrientationType(), Bind(this, &LKNavigationFlowManager::OnOrientationPrepared));
}

void LKNavigationFlowManager::OnOrientationPrepared() {
  isChangingPage = false;
  OnPageStarting();
  if (previous && !current->CoversPreviousPage()) previous->Stop();
  current->Start();
}

}  // namespace Inkleaf
