#pragma once

#include "input/gestures/ZMGesture.h"

namespace Inkleaf {

/// The base of gestures with two fingers. ZMInput follows only one finger, so other code must pass the touches to such
/// a gesture.
class ZMTwoFingerGesture : public ZMGesture {
 public:
  void TouchDown(ZMTouch& touch) override;
  void Touching(ZMTouch& touch) override;
  void TouchUp(ZMTouch& touch) override;

 protected:
  /// The current distance or angle between the fingers.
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
