#pragma once

#include "common/scrolling/Scroller.h"
#include "engine/input/Touches.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Collider.h"

#include <optional>

namespace ZM::LK::Core {

/// A strip of objects in the scene that a finger scrolls behind a window.
class SVGScroller : public engine::Component {
 public:
  engine::Ref<engine::BoxCollider> scrollerView;  // the window
  engine::Ref<engine::BoxCollider> container;     // the strip; contains the objects
  engine::Ref<engine::Camera> camera;             // default: the main camera
  glm::vec2 ChildBound{0}, ChildGap{0};           // the size of one object, and the gap between two
  bool VerticalScroll = true, HorizontalScroll = true;
  bool scrollerEnable = true;

  engine::Camera* GetCamera();
  /// Adapts the scrolling to the current size of the window and the strip.
  void Refresh();
  void ResetScrollerViewToCamera();
  void ResetHoriontalWidth();
  void ResetChildPosition();
  glm::vec3 GetWorldPosition(glm::vec2 mousePosition);
  /// How much of the strip lies to the left of the window.
  float DeltaX() const;
  void SetDeltaX(float value);
  void SetScrollerEnable(bool flag);

  void OnStarted() override;
  void OnFrame() override;

 private:
  float WindowWidth() const { return scrollerView->WorldBounds().Size().x; }

  std::optional<ZMCommon::Scroller> scroller;
  std::optional<int> finger;
};
ENGINE_DESCRIBE(SVGScroller, (engine::Component),
                (scrollerView, container, camera, ChildBound, ChildGap, VerticalScroll, HorizontalScroll,
                 scrollerEnable, Refresh, SetDeltaX, SetScrollerEnable))

}  // namespace ZM::LK::Core
