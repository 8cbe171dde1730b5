#pragma once

#include "engine/base/Color.h"

#include <cmath>

namespace Inkleaf::CommonUtils {

/// One part of a colour on a circle that is 1 long.
inline float ColorPeriodFunc(float input) {
  const float at = (input - std::floor(input)) * 6;
  return at < 1 ? at : at < 3 ? 1 : at < 4 ? 4 - at : 0;
}
/// Evenly spaced values give colours that are easy to distinguish.
inline engine::Color FloatToColor(float colorValue, float alpha) {
  return {ColorPeriodFunc(colorValue - 1 / 12.f), ColorPeriodFunc(colorValue + 7 / 12.f),
          ColorPeriodFunc(colorValue + 1 / 4.f), alpha};
}

}  // namespace Inkleaf::CommonUtils
