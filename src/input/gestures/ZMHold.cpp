#include "input/gestures/ZMHold.h"

#include "engine/scene/Time.h"

#include <glm/geometric.hpp>

namespace Inkleaf {

float ZMHold::Held() const { return static_cast<float>(engine::Time::Now() - startTime); }

void ZMHold::TouchDown(ZMTouch& touch) {
  if (State() != ZMGestureState::Idle) return;
  trackedTouches.emplace_back(&touch);
  if (trackedTouches.size() != requiredTouches) return;
  startTime = engine::Time::Now();
  SetState(ZMGestureState::Began);
}

void ZMHold::Touching(ZMTouch& touch) {
  if (!IsTracked(touch) || !HasBegun()) return;
  if (glm::distance(touch.touchPosition, touch.startPosition) > allowedDistance) {
    End();
  } else if (!IsRecognizing() && Held() > minDuration) {
    SetState(ZMGestureState::RecognizedAndStillRecognizing);
  }
}

void ZMHold::TouchUp(ZMTouch& touch) {
  if (IsTracked(touch)) End();
}

void ZMHold::End() {
  if (IsRecognizing()) OnHoldEnd(Held());
  SetState(ZMGestureState::FailedOrEnded);
}

}  // namespace Inkleaf
