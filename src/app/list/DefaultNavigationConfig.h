#pragma once

#include "app/list/LessonsMainPageController.h"
#include "app/mycentre/MyCenterMainPageController.h"
#include "app/navigation/LKNavigationConfig.h"

namespace Inkleaf {

/// The list of lessons in place of the path of lanterns, with a menu of its pages.
class DefaultNavigationConfig : public LKNavigationConfig {
 public:
  void SetupConfig() override { SetPages<LessonsMainPageController, MyCenterMainPageController>(); }
};

}  // namespace Inkleaf
