#pragma once

#include "input/gestures/ZMGesture.h"

namespace Inkleaf {

/// What two fingers do with each other. ZMInput follows only one, so such a gesture is fed by whoever follows more.
class ZMTwoFingerGesture : public ZMGesture {
 public:
  void TouchDown(ZMTouch& touch) override;
  void Touching(ZMTouch& touch) override;
  void TouchUp(ZMTouch& touch) override;

 protected:
  /// How the fingers stand to each other now.
  virtual float Measure() const = 0;
  virtual bool IsEnough(float first, float now) const = 0;
  /// Whether it begins with the second finger, before any of them moves.
  virtual bool BeginsAtOnce() const { return false; }
  virtual void RaiseStart() = 0;
  virtual void Change(float initial, float previous, float now) = 0;
  virtual void RaiseEnd() = 0;

  glm::vec2 BetweenFingers() const;

 private:
  void Begin(float now);

  float first = 0;     // when the second finger came down
  float initial = 0;   // when the gesture began
  float previous = 0;  // in the last frame
};

}  // namespace Inkleaf
