#pragma once

#include "input/gestures/ZMGesture.h"

namespace Inkleaf {

/// Fingers that stay where they are.
class ZMHold : public ZMGesture {
 public:
  /// The allowed distance is in pixels.
  ZMHold(int requiredTouches, float minDuration, float allowedDistance)
      : requiredTouches(static_cast<std::size_t>(requiredTouches)),
        minDuration(minDuration),
        allowedDistance(allowedDistance) {}

  // Both events get the seconds held so far.
  engine::Event<float> OnHold;  // once it has lasted long enough
  engine::Event<float> OnHoldEnd;

  void TouchDown(ZMTouch& touch) override;
  void Touching(ZMTouch& touch) override;
  void TouchUp(ZMTouch& touch) override;

 private:
  void TriggerEvent() override { OnHold(Held()); }
  float Held() const;
  void End();

  std::size_t requiredTouches;
  float minDuration, allowedDistance;
  double startTime = 0;
};

}  // namespace Inkleaf
