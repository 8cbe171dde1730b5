#pragma once

#include "app/navigation/LKMainPageController.h"

namespace Inkleaf {

/// The page that stands for the parents' centre. When that leaves the screen, the page before it is back.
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
