#include "app/mycentre/MyCenterMainPageView.h"

#include "app/navigation/LKNavigationController.h"
#include "content/settings/LKGlobalHelper.h"
#include "framework/ZMBase.h"
#include "parents/centre/ZMMyCenter.h"

namespace Inkleaf {

void MyCenterMainPageView::Initialize() {
  // What the centre hides needn't be drawn, nor move. Another page that starts shows them again.
  ZMMyCenter::OnFullScreenOverlayToggled().Add(this, [this](bool isOn) {
    if (!isOn || !Object().IsActive()) return;
    const auto navigation = LKNavigationController::Instance();
    navigation->mainPageCamera->SetActive(false);
    navigation->mainPageViewsParent->SetActive(false);
  });
}

void MyCenterMainPageView::Open() {
  ZM::Base::ZMBase::LogCurrentModuleOnScreen();
  LKGlobalHelper::CleanMemory(Bind(this, &MyCenterMainPageView::OpenMyCenter));
}

void MyCenterMainPageView::OpenMyCenter() {
  // The page may have been left meanwhile. Where the centre refuses to open there is nothing to see here.
  if (Object().IsActive() && !ZMMyCenter::TryOpenMyCenter()) {
    LKNavigationController::Instance()->ChangeToPreviousMainPage();
  }
}

void MyCenterMainPageView::Close() { ZMMyCenter::CloseMyCenter(); }

}  // namespace Inkleaf
