#include "input/gestures/ZMTwoFingerGesture.h"

namespace Inkleaf {

void ZMTwoFingerGesture::TouchDown(ZMTouch& touch) {
  if (State() != ZMGestureState::Idle || trackedTouches.size() > 1) return;
  trackedTouches.emplace_back(&touch);
  if (trackedTouches.size() < 2) return;
  first = Measure();
  if (BeginsAtOnce()) Begin(first);
}

void ZMTwoFingerGesture::Touching(ZMTouch& touch) {
  if (!IsTracked(touch) || trackedTouches.size() != 2) return;
  const float now = Measure();
  if (State() == ZMGestureState::Idle && IsEnough(first, now)) Begin(now);
  if (!HasBegun()) return;
  Change(initial, previous, now);
  previous = now;
  SetState(ZMGestureState::RecognizedAndStillRecognizing);
}

void ZMTwoFingerGesture::TouchUp(ZMTouch& touch) {
  if (!IsTracked(touch)) return;
  std::erase(trackedTouches, &touch);
  if (HasBegun()) RaiseEnd();
  const auto left = trackedTouches;
  SetState(ZMGestureState::FailedOrEnded);
  trackedTouches = left;  // a new second finger can continue the gesture with the remaining one
}

void ZMTwoFingerGesture::Begin(float now) {
  initial = previous = now;
  SetState(ZMGestureState::Began);
  RaiseStart();
}

glm::vec2 ZMTwoFingerGesture::BetweenFingers() const {
  return trackedTouches.at(1)->touchPosition - trackedTouches.at(0)->touchPosition;
}

}  // namespace Inkleaf
