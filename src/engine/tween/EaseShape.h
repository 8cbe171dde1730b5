#pragma once

#include "engine/tween/Ease.h"

namespace engine {

/// How far the eases swing that swing: `tween.Ease([](float t) { return Eased(Ease::OutBack, t, {.overshoot = 3}); })`.
struct EaseShape {
  float overshoot = 1.70158f;  // of Back: this one goes a tenth too far
  float amplitude = 1;         // of Elastic, in whole ways; no less than one counts
  float period = 0;            // of Elastic, in parts of the time; 0: the usual one
};

float Eased(Ease ease, float time, const EaseShape& shape);

}  // namespace engine
