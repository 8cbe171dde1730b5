#pragma once

#include "engine/base/Ref.h"

#include <glm/vec2.hpp>

namespace engine {

class Canvas;
class Rectangle;
class SceneObject;

/// A finger or the mouse on the interface, as passed to components. The mouse has a position even when it isn't
/// pressed.
struct Pointer {
  static constexpr int kMouse = -1;  // the mouse while nothing is pressed

  int id = 0;                // of the Touch
  glm::vec2 position{0};     // in pixels, y up
  glm::vec2 delta{0};        // since the last frame
  glm::vec2 start{0};        // where it came down
  Ref<SceneObject> over;     // the front object under it now
  Ref<SceneObject> pressed;  // the object on which it was pressed
  Ref<Canvas> canvas;        // on which it came down

  /// The position in a rectangle's own space.
  glm::vec2 In(const Rectangle& rectangle) const;
  /// The position along one axis of a rectangle, from 0 at its left or lower end to 1.
  float PartOf(const Rectangle& rectangle, int axis) const;
};

/// Notified when a finger is pressed on its object, or on a descendant that doesn't handle it.
struct TakesPresses {
  virtual ~TakesPresses() = default;
  virtual bool WantsPresses() const { return true; }
  virtual void OnPressed(const Pointer&) {}
  /// The finger was lifted anywhere, or now drags another object.
  virtual void OnReleased(const Pointer&) {}
  /// The finger was lifted over the same object.
  virtual void OnClicked(const Pointer&) {}
};

/// Notified when a finger that was pressed on its object moves.
struct TakesDrags {
  virtual ~TakesDrags() = default;
  virtual bool WantsDrags() const { return true; }
  /// How far a finger must go before it drags, in pixels of a screen 720 high.
  virtual float DragThreshold() const { return 12; }
  /// Whether a button on it is still clicked by a tap that slides, as a small child's does, though it drags meanwhile.
  virtual bool LetsTapsSlide() const { return false; }
  /// A finger was pressed, and may start to drag.
  virtual void OnDragExpected(const Pointer&) {}
  virtual void OnDragBegun(const Pointer&) {}
  virtual void OnDragged(const Pointer&) {}
  virtual void OnDragEnded(const Pointer&) {}
};

/// Notified when a finger or the mouse enters or leaves its object or a descendant.
struct TakesHovers {
  virtual ~TakesHovers() = default;
  virtual void OnEntered(const Pointer&) {}
  virtual void OnLeft(const Pointer&) {}
};

/// Notified when the mouse wheel turns over its object. `lines` counts to the right and up.
struct TakesWheel {
  virtual ~TakesWheel() = default;
  virtual void OnWheel(const Pointer&, glm::vec2 lines) = 0;
};

}  // namespace engine
