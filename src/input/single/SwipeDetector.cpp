#include "input/single/SwipeDetector.h"

#include "common/math/MathTools.h"

#include <glm/geometric.hpp>

#include <cmath>

namespace Education {

using MathTools::ScreenPixelsToPercentage;

SwipeDetector::SwipeDetector(float minSpeed, float minDistance, engine::Ref<ISwipeDetectorListner> heard)
    : minNormalizedSpeedOnScreen(minSpeed), minScreenNormalizedDistance(minDistance), listener(std::move(heard)) {}

void SwipeDetector::Touching(glm::vec2 touchPosition, float deltaTime) {
  const glm::vec2 delta = touchPosition - previousPosition;
  previousPosition = touchPosition;
  distance += ScreenPixelsToPercentage(glm::length(delta));
  if (deltaTime > 0) speeds.Append(delta / deltaTime);
}

void SwipeDetector::TouchUp(glm::vec2 touchPosition, float deltaTime) {
  Touching(touchPosition, deltaTime);
  const auto direction = Swiped();
  distance = 0;
  if (direction && listener) listener->DoSwipe(*direction);
}

std::optional<Direction> SwipeDetector::Swiped() const {
  const glm::vec2 speed = speeds.IsEmpty() ? glm::vec2(0) : speeds.Average();
  const bool sideways = std::abs(speed.x) > std::abs(speed.y);
  const float along = sideways ? speed.x : speed.y;
  if (ScreenPixelsToPercentage(std::abs(along)) <= minNormalizedSpeedOnScreen) return {};
  if (distance <= minScreenNormalizedDistance) return {};
  if (sideways) return along > 0 ? Direction::Right : Direction::Left;
  return along > 0 ? Direction::Up : Direction::Down;
}

}  // namespace Education
