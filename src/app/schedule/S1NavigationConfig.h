#pragma once

#include "app/mycentre/MyCenterMainPageController.h"
#include "app/navigation/LKNavigationConfig.h"
#include "app/schedule/S1LessonMainPageController.h"

namespace Inkleaf {

/// The pages of the running application.
class S1NavigationConfig : public LKNavigationConfig {
 public:
  void SetupConfig() override { SetPages<S1LessonMainPageController, MyCenterMainPageController>(); }
};

}  // namespace Inkleaf
