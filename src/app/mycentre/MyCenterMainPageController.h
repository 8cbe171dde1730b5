#pragma once

#include "app/navigation/LKMainPageController.h"

namespace Inkleaf {

/// The main page for the parents' centre. When the centre is closed, the previous page is shown again.
class MyCenterMainPageController : public LKMainPageController {
 public:
  std::string MainPageViewType() const override { return "MyCenterMainPageView"; }
  bool CoversPreviousPage() const override { return true; }

 private:
  void HandleOnStart() override;
  void HandleOnStop() override;
  void OnModuleOnScreen(const std::string& moduleName, bool onScreen);
};

}  // namespace Inkleaf
