#pragma once

#include "common/math/DataStatistics.h"
#include "input/single/UserInputInterfaces.h"

#include <optional>

namespace Education {

enum class Direction { Left, Right, Up, Down };

struct ISwipeDetectorListner {
  virtual ~ISwipeDetectorListner() = default;
  virtual void DoSwipe(Direction direction) = 0;
};

/// Recognises a finger that leaves the screen quickly after some way. Both are parts of the screen's width, upwards
/// too.
class SwipeDetector : public IGestureDetector {
 public:
  static constexpr int MaxPositionSample = 5;  // they live on from one touch to the next

  SwipeDetector(float minNormalizedSpeedOnScreen, float minScreenNormalizedDistance,
                engine::Ref<ISwipeDetectorListner> listener);
  void TouchDown(glm::vec2 touchPosition) override { previousPosition = touchPosition; }
  void Touching(glm::vec2 touchPosition, float deltaTime) override;
  void TouchUp(glm::vec2 touchPosition, float deltaTime) override;

 private:
  std::optional<Direction> Swiped() const;

  float minNormalizedSpeedOnScreen, minScreenNormalizedDistance;
  engine::Ref<ISwipeDetectorListner> listener;
  Inkleaf::DataStatistics<glm::vec2> speeds{MaxPositionSample};
  float distance = 0;
  glm::vec2 previousPosition{0};
};

}  // namespace Education
