#pragma once

#include "app/navigation/LKMainPageView.h"

namespace Inkleaf {

/// Has no graphics itself: it opens and closes the parents' centre.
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
