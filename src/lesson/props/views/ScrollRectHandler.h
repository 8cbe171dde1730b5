#pragma once

#include "engine/ui/ScrollView.h"

namespace Inkleaf {

/// Counts how children scroll: to which side, once the list has come to rest.
class ScrollRectHandler : public engine::Component {
 public:
  enum class ScrollState { Static, Move };

  engine::Ref<engine::ScrollView> scrollRect;
  float threshold = 0;  // units a second, at which it counts as moving

  void OnFixedStep() override;

 private:
  ScrollState scrollState = ScrollState::Static;
  bool wasDragged = false;
};
ENGINE_DESCRIBE(ScrollRectHandler, (engine::Component), (scrollRect, threshold))

/// Its bar's handle stays as small as it can be, however little there is to scroll.
class ScrollRectFix : public engine::ScrollView {
 public:
  void OnLateFrame() override {
    ScrollView::OnLateFrame();
    if (horizontalBar) horizontalBar->SetSize(0);
  }
};
ENGINE_DESCRIBE(ScrollRectFix, (engine::ScrollView), ())

}  // namespace Inkleaf
