#include "input/single/TouchValidators.h"

#include "common/math/MathTools.h"
#include "input/ZMRaycaster.h"

#include <cmath>

namespace Education {

bool StandartTouchValidator::TouchDownIsValid(ZMTouch& touch) {
  cummulativeDelta = 0;
  return !touch.isOverUI;
}
bool StandartTouchValidator::TouchingIsValid(ZMTouch&, glm::vec2 delta) {
  cummulativeDelta += std::abs(delta.x);
  return MathTools::ScreenPixelsToPercentage(cummulativeDelta) >= minNormalizedMove;
}

bool ZMRaycasterTouchValidator::TouchDownIsValid(ZMTouch& touch) {
  const bool hit = Inkleaf::ZMRaycaster::ProcessTouchDown(touch);
  return StandartTouchValidator::TouchDownIsValid(touch) && !hit;
}

}  // namespace Education
