#pragma once

#include "engine/fields/WiredEvent.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/ScrollBar.h"

namespace engine {

/// How far content may be pulled.
enum class ScrollLimit {
  None,     // anywhere
  Elastic,  // can be pulled beyond its ends and moves back
  Clamped,  // not beyond its ends
};
ENGINE_DESCRIBE_ENUM(ScrollLimit, None, Elastic, Clamped)

/// Shows a part of larger content, which a finger can scroll. A drag in a direction in which it doesn't scroll goes to
/// the scroll view around it.
class ScrollView : public Component, public TakesDrags, public TakesWheel {
 public:
  Ref<Rectangle> content;
  Ref<Rectangle> viewport;  // default: the rectangle of its own object
  bool horizontal = true, vertical = true;
  ScrollLimit limit = ScrollLimit::Elastic;
  float elasticity = 0.1f;     // about how many seconds it takes to move back
  bool inertia = true;         // keeps moving after the finger is lifted
  float slowing = 0.135f;      // the share of its speed that is left after a second
  float wheelStep = 60;        // in units per line of the mouse wheel
  bool letsTapsSlide = false;  // for small children: a short drag of a button clicks it
  Ref<ScrollBar> horizontalBar, verticalBar;
  WiredEvent<glm::vec2> onChanged;  // gets the position when it has changed

  /// 0, 0 shows the lower left end of the content and 1, 1 the upper right one.
  glm::vec2 Position() const;
  void SetPosition(glm::vec2 position);
  /// Units of the interface a second.
  glm::vec2 Velocity() const { return velocity; }
  void SetVelocity(glm::vec2 value) { velocity = value; }
  void Stop() { velocity = glm::vec2(0); }
  bool IsDragged() const { return dragged; }

  bool LetsTapsSlide() const override { return outer ? outer->LetsTapsSlide() : letsTapsSlide || !HasHiddenContent(); }

  // Other components may pass their drags on to these methods.
  void OnDragExpected(const Pointer& pointer) override;
  void OnDragBegun(const Pointer& pointer) override;
  void OnDragged(const Pointer& pointer) override;
  void OnDragEnded(const Pointer& pointer) override;
  void OnWheel(const Pointer& pointer, glm::vec2 lines) override;

  void OnEnabled() override;
  void OnDisabled() override;
  void OnLateFrame() override;

 private:
  Rectangle& View() const { return viewport ? *viewport : Rectangle::Of(*this); }
  /// The content's box in the viewport's space, at least as large as the viewport.
  Box ContentBox() const;
  /// Whether there is anything to scroll.
  bool HasHiddenContent() const;
  /// The movement that brings the content back within its limits after a further `move`.
  glm::vec2 Overshoot(glm::vec2 move = {0, 0}) const;
  void MoveContent(glm::vec2 by);
  void ShowBars(glm::vec2 position);
  void OnHorizontalBar(float part);
  void OnVerticalBar(float part);

  bool dragged = false;
  Ref<ScrollView> outer;                // the scroll view around it, if it gets the current drag
  glm::vec2 fingerAt{0}, contentAt{0};  // when the drag began
  glm::vec2 velocity{0};
  glm::vec2 lastOffset{0}, told{-1};
  bool known = false;  // lastOffset is from the frame before
};
ENGINE_DESCRIBE(ScrollView, (Component),
                (content, viewport, horizontal, vertical, limit, elasticity, inertia, slowing, wheelStep, letsTapsSlide,
                 horizontalBar, verticalBar, onChanged, Stop))

}  // namespace engine
