#include "app/schedule/S1LessonMainPageView.h"

#include "app/mycentre/MyCenterMainPageController.h"
#include "app/navigation/LKNavigationController.h"

namespace Inkleaf {

void S1LessonMainPageView::OnMyCenterButtonTap() {
  LKNavigationController::Instance()->ChangeMainPage<MyCenterMainPageController>(true);
}

}  // namespace Inkleaf
