#pragma once

#include "engine/fields/Describe.h"
#include "input/gestures/ZMGesture.h"

#include <optional>

namespace Inkleaf {

enum class RotateDirection { Left, Right };
ENGINE_DESCRIBE_ENUM(RotateDirection, Left, Right)

struct ZMFingerRotateResult {
  RotateDirection rotateDirection = RotateDirection::Left;
  float rotateValocity = 0;  // in degrees a second
  float deltaAngle = 0;      // clockwise, since the last frame
  float accumulatedAngle = 0;
};

/// One finger that goes in circles.
class ZMFingerRotate : public ZMGesture {
 public:
  /// It starts once the finger has gone far, round and fast enough, at once where all three are 0. With an allowed
  /// direction, turns to the other side count as none.
  ZMFingerRotate(float minFingerDistance, float minAngle, float minVelocity,
                 std::optional<RotateDirection> allowedDirection = std::nullopt)
      : minFingerDistance(minFingerDistance),
        minAngle(minAngle),
        minVelocity(minVelocity),
        allowedDirection(allowedDirection) {}

  engine::Event<const ZMFingerRotateResult&> OnRotateStart;
  engine::Event<const ZMFingerRotateResult&> OnRotate;  // each frame from then on

  void TouchDown(ZMTouch& touch) override;
  void Touching(ZMTouch& touch) override;
  void TouchUp(ZMTouch& touch) override;

 private:
  void TriggerEvent() override { OnRotate(result); }
  void Reset() override;
  void Begin();
  /// How far the finger has turned with its newest move.
  float TurnTo(glm::vec2 point);
  float Velocity() const;

  float minFingerDistance, minAngle, minVelocity;
  std::optional<RotateDirection> allowedDirection;
  double startTime = 0;
  glm::vec2 lastPoint{0}, currentPoint{0};
  ZMFingerRotateResult result;
};

}  // namespace Inkleaf
