#include "input/gestures/ZMPinch.h"

#include "input/gestures/ZMGestureRecognizer.h"

#include <glm/geometric.hpp>

#include <cmath>

namespace Inkleaf {

float ZMPinch::Measure() const {
  constexpr float kLeast = 0.0001f;  // in pixels; the scale is calculated by dividing by this distance
  return ZMGestureRecognizer::ScreenPixelsToCM(std::max(glm::length(BetweenFingers()), kLeast));
}
bool ZMPinch::IsEnough(float first, float now) const { return std::abs(now - first) >= minDistanceChange; }
void ZMPinch::Change(float initial, float previous, float now) { result = {(now - previous) / initial, now / initial}; }

}  // namespace Inkleaf
