#include "app/mycentre/MyCenterMainPageView.h"

#include "app/navigation/LKNavigationController.h"
#include "content/settings/LKGlobalHelper.h"
#include "framework/ZMBase.h"
#include "parents/centre/ZMMyCenter.h"

namespace Inkleaf {

void MyCenterMainPageView::Initialize() {
  // The centre covers the main pages, so they needn't be drawn or updated. The next page that starts activates them
  // again.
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
  // The page may have been closed while memory was cleaned. If the centre doesn't open, go back, because this page is
  // empty.
  if (Object().IsActive() && !ZMMyCenter::TryOpenMyCenter()) {
    LKNavigationController::Instance()->ChangeToPreviousMainPage();
  }
}

void MyCenterMainPageView::Close() { ZMMyCenter::CloseMyCenter(); }

}  // namespace Inkleaf
