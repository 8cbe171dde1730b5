#pragma once

#include "app/navigation/LKMainPageView.h"

namespace Inkleaf {

/// Shows nothing itself: it has the parents' centre open and close.
class MyCenterMainPageView : public LKNavigableMainPageView {
 public:
  void Initialize() override;
  void Open() override;
  void Close() override;

 private:
  void OpenMyCenter();
};
ENGINE_DESCRIBE(MyCenterMainPageView, (LKNavigableMainPageView), ())

}  // namespace Inkleaf
