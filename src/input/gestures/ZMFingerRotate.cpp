#include "input/gestures/ZMFingerRotate.h"

#include "common/math/Vector3Helper.h"
#include "engine/scene/Time.h"
#include "input/gestures/ZMGestureRecognizer.h"

#include <glm/geometric.hpp>

#include <cmath>

namespace Inkleaf {

void ZMFingerRotate::TouchDown(ZMTouch& touch) {
  if (State() != ZMGestureState::Idle || !trackedTouches.empty()) return;
  trackedTouches.emplace_back(&touch);
  lastPoint = currentPoint = touch.touchPosition;
  startTime = engine::Time::Now();
  if (minFingerDistance == 0 && minAngle == 0 && minVelocity == 0) Begin();
}

void ZMFingerRotate::Touching(ZMTouch& touch) {
  if (!IsTracked(touch)) return;
  float turn = TurnTo(touch.touchPosition);
  if (allowedDirection == RotateDirection::Right) turn = std::max(turn, 0.f);
  if (allowedDirection == RotateDirection::Left) turn = std::min(turn, 0.f);
  result.deltaAngle = turn;
  result.accumulatedAngle += turn;
  result.rotateDirection = turn > 0 ? RotateDirection::Right : RotateDirection::Left;

  const float away = glm::distance(touch.touchPosition, touch.startPosition);
  if (State() == ZMGestureState::Idle && ZMGestureRecognizer::ScreenPixelsToCM(away) > minFingerDistance &&
      std::abs(result.accumulatedAngle) > minAngle && std::abs(Velocity()) > minVelocity) {
    startTime = engine::Time::Now();
    Begin();
  }
  if (!HasBegun()) return;
  result.rotateValocity = Velocity();
  SetState(ZMGestureState::RecognizedAndStillRecognizing);
}

void ZMFingerRotate::TouchUp(ZMTouch& touch) {
  if (IsTracked(touch)) SetState(ZMGestureState::FailedOrEnded);
}

void ZMFingerRotate::Begin() {
  SetState(ZMGestureState::Began);
  OnRotateStart(result);
}

float ZMFingerRotate::TurnTo(glm::vec2 point) {
  const glm::vec2 before = currentPoint - lastPoint, now = point - currentPoint;
  if (now == glm::vec2(0)) return 0;
  lastPoint = currentPoint;
  currentPoint = point;
  if (before == glm::vec2(0)) return 0;
  return Vector3Helper::GetAngleInPlane({before, 0}, {now, 0}, {0, 0, -1});
}

float ZMFingerRotate::Velocity() const {
  const auto time = static_cast<float>(engine::Time::Now() - startTime);
  return time > 0 ? result.accumulatedAngle / time : 0;
}

void ZMFingerRotate::Reset() {
  ZMGesture::Reset();
  result = {};
}

}  // namespace Inkleaf
