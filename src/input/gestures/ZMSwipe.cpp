#include "input/gestures/ZMSwipe.h"

#include "engine/scene/Time.h"
#include "input/gestures/ZMGestureRecognizer.h"

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include <cmath>

namespace Inkleaf {
namespace {

SwipeDirection DirectionOf(glm::vec2 way) {
  // Clockwise from the right, each an eighth of the circle around its middle.
  static constexpr SwipeDirection kAround[] = {
      SwipeDirection::DownRight, SwipeDirection::Down, SwipeDirection::DownLeft, SwipeDirection::Left,
      SwipeDirection::UpLeft,    SwipeDirection::Up,   SwipeDirection::UpRight};
  constexpr float kPart = 45, kFirst = 22.5f;
  const float counterClockwise = glm::degrees(std::atan2(way.y, way.x));
  const float angle = counterClockwise > 0 ? 360 - counterClockwise : -counterClockwise;
  for (int i = std::size(kAround) - 1; i >= 0; --i) {
    const float from = kFirst + kPart * static_cast<float>(i);
    if (angle >= from && angle <= from + kPart) return kAround[i];
  }
  return SwipeDirection::Right;
}

}  // namespace

void ZMSwipe::TouchDown(ZMTouch& touch) {
  if (State() != ZMGestureState::Idle) return;
  trackedTouches.emplace_back(&touch);
  startPoint = endPoint = touch.touchPosition;
  path = 0;
  startTime = engine::Time::Now();
  SetState(ZMGestureState::Began);
}

void ZMSwipe::Touching(ZMTouch& touch) {
  if (IsTracked(touch) && Follow(touch)) SetState(ZMGestureState::Recognized);
}

void ZMSwipe::TouchUp(ZMTouch& touch) {
  if (IsTracked(touch)) SetState(Follow(touch) ? ZMGestureState::Recognized : ZMGestureState::FailedOrEnded);
}

bool ZMSwipe::Follow(const ZMTouch& touch) {
  path += glm::distance(endPoint, touch.touchPosition);
  endPoint = touch.touchPosition;
  const auto time = static_cast<float>(engine::Time::Now() - startTime);
  const float chord = glm::distance(startPoint, endPoint);
  if ((maxTime > 0 && time > maxTime) || path > trueSwipeRatio * chord ||
      ZMGestureRecognizer::ScreenPixelsToCM(chord) < minDistance)
    return false;
  velocity = time > 0 ? ZMGestureRecognizer::ScreenPixelsToCM(path) / time : 0;
  swipeDirection = DirectionOf(endPoint - startPoint);
  return true;
}

void ZMSwipe::TriggerEvent() {
  OnSwipe({swipeDirection, velocity, startPoint, endPoint});
  Reset();
}

}  // namespace Inkleaf
