#pragma once

#include "input/gestures/ZMTwoFingerGesture.h"

namespace Inkleaf {

/// Clockwise, in degrees.
struct ZMTwistResult {
  float deltaAngle = 0;
  float accumulatedAngle = 0;
};

/// Two fingers that turn around each other.
class ZMTwist : public ZMTwoFingerGesture {
 public:
  explicit ZMTwist(float minRotation) : minRotation(minRotation) {}

  engine::Event<const ZMTwistResult&> OnTwistStart;
  engine::Event<const ZMTwistResult&> OnTwist;
  engine::Event<const ZMTwistResult&> OnTwistEnd;

 private:
  float Measure() const override;
  bool IsEnough(float first, float now) const override;
  bool BeginsAtOnce() const override { return minRotation == 0; }
  void RaiseStart() override { OnTwistStart(result = {}); }
  void Change(float initial, float previous, float now) override;
  void TriggerEvent() override { OnTwist(result); }
  void RaiseEnd() override { OnTwistEnd(result); }

  float minRotation;
  ZMTwistResult result;
};

}  // namespace Inkleaf
