#include "input/gestures/ZMTap.h"

#include "engine/scene/Time.h"
#include "input/gestures/ZMGestureRecognizer.h"

#include <glm/geometric.hpp>

namespace Inkleaf {

bool ZMTap::IsLate() const { return engine::Time::Now() - startTime > maxDuration; }

void ZMTap::TouchDown(ZMTouch& touch) {
  if (State() == ZMGestureState::Idle) {
    trackedTouches.emplace_back(&touch);
    startTime = engine::Time::Now();
    SetState(ZMGestureState::Began);
  } else if (IsLate() && tapCount > 0) {
    SetState(ZMGestureState::FailedOrEnded);
  }
}

void ZMTap::Touching(ZMTouch& touch) {
  const float away = glm::distance(touch.touchPosition, touch.startPosition);
  if (IsTracked(touch) && ZMGestureRecognizer::ScreenPixelsToCM(away) > maxDistance)
    SetState(ZMGestureState::FailedOrEnded);
}

void ZMTap::TouchUp(ZMTouch&) {
  if (State() != ZMGestureState::Began || IsLate()) {
    SetState(ZMGestureState::FailedOrEnded);
  } else if (++tapCount == requiredTaps) {
    SetState(ZMGestureState::Recognized);
  }
}

void ZMTap::TriggerEvent() {
  OnTap(requiredTaps);
  Reset();
}

void ZMTap::Reset() {
  ZMGesture::Reset();
  tapCount = 0;
}

}  // namespace Inkleaf
