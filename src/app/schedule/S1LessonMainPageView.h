#pragma once

#include "app/navigation/LKMainPageView.h"

namespace Inkleaf {

/// The garden path through the weeks of a semester.
class S1LessonMainPageView : public LKNavigableMainPageView {
 public:
  void OnMyCenterButtonTap();
};
ENGINE_DESCRIBE(S1LessonMainPageView, (LKNavigableMainPageView), (OnMyCenterButtonTap))

}  // namespace Inkleaf
