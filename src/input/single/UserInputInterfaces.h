#pragma once

#include "input/ZMTouch.h"

namespace Education {

using ZMCommon::ZMTouch;

/// Hears of one finger at a time.
struct IUserInputListener {
  virtual ~IUserInputListener() = default;
  virtual void DoTouchDown(glm::vec2 position) = 0;
  virtual void DoTouching(glm::vec2 delta) = 0;
  virtual void DoTouchUp() = 0;
};

struct IGestureDetector {
  virtual ~IGestureDetector() = default;
  virtual void TouchDown(glm::vec2 touchPosition) = 0;
  virtual void Touching(glm::vec2 touchPosition, float deltaTime) = 0;
  virtual void TouchUp(glm::vec2 touchPosition, float deltaTime) = 0;
};

/// Decides which touches and which of their moves count.
struct ITouchValidator {
  virtual ~ITouchValidator() = default;
  virtual bool TouchDownIsValid(ZMTouch& touch) = 0;
  virtual bool TouchingIsValid(ZMTouch& touch, glm::vec2 delta) = 0;
};

}  // namespace Education
