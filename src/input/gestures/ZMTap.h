#pragma once

#include "input/gestures/ZMGesture.h"

namespace Inkleaf {

/// One or more taps in a row.
class ZMTap : public ZMGesture {
 public:
  /// The duration is that of all taps together.
  ZMTap(int requiredTaps, float maxDuration, float maxDistance)
      : requiredTaps(requiredTaps), maxDuration(maxDuration), maxDistance(maxDistance) {}

  engine::Event<int> OnTap;  // with the number of taps

  void TouchDown(ZMTouch& touch) override;
  void Touching(ZMTouch& touch) override;
  void TouchUp(ZMTouch& touch) override;

 private:
  void TriggerEvent() override;
  void Reset() override;
  bool IsLate() const;

  int requiredTaps;
  float maxDuration, maxDistance;
  double startTime = 0;
  int tapCount = 0;
};

}  // namespace Inkleaf
