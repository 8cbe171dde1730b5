#include "app/navigation/LKMainPageController.h"

namespace Inkleaf {

void LKMainPageController::Initialize(LKMainPageView& view) {
  if (IsInitialized()) return;
  mainPageView = &view;
  view.Initialize();
  view.TurnOffView();
  Setup();
}

void LKMainPageController::Start() {
  mainPageView->TurnOnView();
  HandleOnStart();
}

void LKMainPageController::Stop() {
  mainPageView->TurnOffView();
  HandleOnStop();
}

}  // namespace Inkleaf
