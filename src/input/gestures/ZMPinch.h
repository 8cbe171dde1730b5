#pragma once

#include "input/gestures/ZMTwoFingerGesture.h"

namespace Inkleaf {

struct ZMPinchResult {
  float deltaScale = 0;
  float accumulatedScale = 1;  // 2 once the fingers are twice as far apart as at the start
};

/// Two fingers that go apart or together.
class ZMPinch : public ZMTwoFingerGesture {
 public:
  explicit ZMPinch(float minDistanceChange) : minDistanceChange(minDistanceChange) {}

  engine::Event<const ZMPinchResult&> OnPinchStart;
  engine::Event<const ZMPinchResult&> OnPinch;
  engine::Event<const ZMPinchResult&> OnPinchEnd;

 private:
  float Measure() const override;
  bool IsEnough(float first, float now) const override;
  void RaiseStart() override { OnPinchStart(result = {}); }
  void Change(float initial, float previous, float now) override;
  void TriggerEvent() override { OnPinch(result); }
  void RaiseEnd() override { OnPinchEnd(result); }

  float minDistanceChange;
  ZMPinchResult result;
};

}  // namespace Inkleaf
