#pragma once

#include "engine/ui/ScrollView.h"

namespace Inkleaf {

/// Records for the analytics how children scroll a list: the direction, and when the list has come to rest.
class ScrollRectHandler : public engine::Component {
 public:
  enum class ScrollState { Static, Move };

  engine::Ref<engine::ScrollView> scrollRect;
  float threshold = 0;  // units per second above which the list counts as moving

  void OnFixedStep() override;

 private:
  ScrollState scrollState = ScrollState::Static;
  bool wasDragged = false;
};
ENGINE_DESCRIBE(ScrollRectHandler, (engine::Component), (scrollRect, threshold))

/// A scroll view whose horizontal bar always has the smallest possible handle.
class ScrollRectFix : public engine::ScrollView {
 public:
  void OnLateFrame() override {
    ScrollView::OnLateFrame();
    if (horizontalBar) horizontalBar->SetSize(0);
  }
};
ENGINE_DESCRIBE(ScrollRectFix, (engine::ScrollView), ())

}  // namespace Inkleaf
