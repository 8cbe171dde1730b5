#pragma once

#include "input/single/UserInputInterfaces.h"

namespace Education {

/// Touches beside the interface count, and their moves once they have gone far enough sideways.
class StandartTouchValidator : public ITouchValidator {
 public:
  /// The shortest move that counts, as a part of the screen's width. With 0 every move counts.
  explicit StandartTouchValidator(float minNormalizedMove) : minNormalizedMove(minNormalizedMove) {}
  bool TouchDownIsValid(ZMTouch& touch) override;
  bool TouchingIsValid(ZMTouch& touch, glm::vec2 delta) override;

 private:
  float minNormalizedMove;
  float cummulativeDelta = 0;
};

/// The same, but for touches that belong to a raycast receiver.
class ZMRaycasterTouchValidator : public StandartTouchValidator {
 public:
  using StandartTouchValidator::StandartTouchValidator;
  bool TouchDownIsValid(ZMTouch& touch) override;
};

}  // namespace Education
