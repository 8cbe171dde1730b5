#pragma once

#include "app/list/LessonsMainPageController.h"
#include "app/mycentre/MyCenterMainPageController.h"
#include "app/navigation/LKNavigationConfig.h"

namespace Inkleaf {

/// The pages of an application that starts with the lessons as a list instead of the path of lanterns.
class DefaultNavigationConfig : public LKNavigationConfig {
 public:
  void SetupConfig() override { SetPages<LessonsMainPageController, MyCenterMainPageController>(); }
};

}  // namespace Inkleaf
