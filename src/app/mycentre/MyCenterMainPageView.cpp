#include "app/mycentre/MyCenterMainPageView.h"

#include "content/settings/LKGlobalHelper.h"
#include "framework/ZMBase.h"
#include "parents/ZMMyCenter.h"

namespace Inkleaf {

void MyCenterMainPageView::Open() {
  ZM::Base::ZMBase::LogCurrentModuleOnScreen();
  LKGlobalHelper::CleanMemory(Bind(this, &MyCenterMainPageView::OpenMyCenter));
}

void MyCenterMainPageView::OpenMyCenter() {
  if (Object().IsActive()) ZMMyCenter::TryOpenMyCenter();  // the page may have been left meanwhile
}

void MyCenterMainPageView::Close() { ZMMyCenter::CloseMyCenter(); }

}  // namespace Inkleaf
