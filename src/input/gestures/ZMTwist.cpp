#include "input/gestures/ZMTwist.h"

#include "common/math/Vector3Helper.h"

#include <cmath>

namespace Inkleaf {
namespace {

/// The shortest way from one angle to another.
float Turn(float from, float to) { return std::remainder(to - from, 360.f); }

}  // namespace

/// The clockwise way from the line between the fingers to the top of the screen: it shrinks as they turn clockwise.
float ZMTwist::Measure() const { return Vector3Helper::GetAngleInPlane({BetweenFingers(), 0}, {0, 1, 0}, {0, 0, -1}); }
bool ZMTwist::IsEnough(float first, float now) const { return std::abs(Turn(now, first)) > minRotation; }
void ZMTwist::Change(float initial, float previous, float now) { result = {Turn(now, previous), Turn(now, initial)}; }

}  // namespace Inkleaf
