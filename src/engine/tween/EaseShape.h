#pragma once

#include "engine/tween/Ease.h"

namespace engine {

/// How far the Back and Elastic eases swing.
struct EaseShape {
  float overshoot = 1.70158f;  // of Back; the default goes a tenth too far
  float amplitude = 1;         // of Elastic, relative to the whole change; values below 1 count as 1
  float period = 0;            // of Elastic, as a part of the duration; 0: the default
};

float Eased(Ease ease, float time, const EaseShape& shape);

}  // namespace engine
