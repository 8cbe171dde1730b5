#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "input/ZMTouch.h"

namespace Inkleaf {

/// Simulates a finger for tests on a desktop. It works only if the application runs as in an editor.
class ZMTouchSimulator : public engine::Component {
 public:
  static constexpr int FakeFinger = -2;

  void OnStarted() override;

 protected:
  void PlayTouch(engine::TouchPhase phase, glm::vec2 position);
  /// The simulated finger stays on the screen, and may have moved.
  void KeepTouch(glm::vec2 position);

  ZMTouch touch{FakeFinger, engine::TouchPhase::Ended, {0, 0}, {0, 0}, 0, false, true};
};
ENGINE_DESCRIBE(ZMTouchSimulator, (engine::Component), ())

/// The right Alt key simulates a finger, which the arrow keys move.
class ZMKeyboardTouchSimulator : public ZMTouchSimulator {
 public:
  float speed = 200;  // pixels a second

  void OnStarted() override;
  void OnFrame() override;

 private:
  glm::vec2 currentPosition{0};
};
ENGINE_DESCRIBE(ZMKeyboardTouchSimulator, (ZMTouchSimulator), (speed))

/// While the left Alt key is held, a second finger mirrors the mouse around the place where the key went down.
class ZMDoubleTouchSimulator : public ZMTouchSimulator {
 public:
  void OnFrame() override;

 private:
  glm::vec2 startPosition{0};
};
ENGINE_DESCRIBE(ZMDoubleTouchSimulator, (ZMTouchSimulator), ())

}  // namespace Inkleaf
