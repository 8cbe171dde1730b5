#pragma once

#include "common/scrolling/Scroller.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Rectangle.h"

#include <optional>

namespace ZMCommon {

/// Lets a finger pull a row sideways through its viewport.
class UIScrollView : public engine::Component, public engine::TakesDrags {
 public:
  engine::Ref<engine::Rectangle> container;
  engine::Ref<engine::Rectangle> viewport;  // default: the rectangle of its own object

  void OnDragBegun(const engine::Pointer& pointer) override;
  void OnDragged(const engine::Pointer& pointer) override { touchX = pointer.position.x; }
  void OnDragEnded(const engine::Pointer&) override { scroller->DoUntouch(); }

  void OnFrame() override;

 private:
  engine::Box ViewOnScreen() const;
  void Measure();

  engine::Box measuredView;
  std::optional<Scroller> scroller;  // counts in pixels
  float touchX = 0;
};
ENGINE_DESCRIBE(UIScrollView, (engine::Component), (container, viewport))

}  // namespace ZMCommon
