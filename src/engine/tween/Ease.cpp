#include "engine/tween/Ease.h"

#include "engine/tween/EaseShape.h"

#include <cmath>
#include <numbers>

namespace engine {
namespace {

constexpr float kPi = std::numbers::pi_v<float>;

// The families in the order of Ease, three members each.
enum Family { Sine, Quad, Cubic, Quart, Quint, Expo, Circ, Back, Elastic, Bounce };

float OutBounce(float t) {
  constexpr float steep = 7.5625f;
  const float middle = t < 1 / 2.75f      ? 0
                       : t < 2 / 2.75f    ? 1.5f / 2.75f
                       : t < 2.5f / 2.75f ? 2.25f / 2.75f
                                          : 2.625f / 2.75f;
  const float ground = t < 1 / 2.75f ? 0 : t < 2 / 2.75f ? 0.75f : t < 2.5f / 2.75f ? 0.9375f : 0.984375f;
  return steep * (t - middle) * (t - middle) + ground;
}

// The In curve of a family. `half`: it is used for one half of an InOut curve, which swings a little differently.
// `mirrored`: it will be mirrored to an Out curve.
float In(int family, float t, const EaseShape& shape, bool half, bool mirrored) {
  switch (family) {
    case Sine: return 1 - std::cos(t * kPi / 2);
    case Quad: return t * t;
    case Cubic: return t * t * t;
    case Quart: return t * t * t * t;
    case Quint: return t * t * t * t * t;
    case Expo: return std::exp2(10 * (t - 1));
    case Circ: return 1 - std::sqrt(1 - t * t);
    case Back: {
      const float overshoot = half ? shape.overshoot * 1.525f : shape.overshoot;
      return t * t * ((overshoot + 1) * t - overshoot);
    }
    case Elastic: {
      const float period = shape.period != 0 ? shape.period : half ? 0.45f : 0.3f;
      const float amplitude = std::abs(shape.amplitude) < 1 ? 1 : shape.amplitude;
      const float phase = mirrored ? kPi - std::asin(1 / amplitude) : std::asin(1 / amplitude);
      return -amplitude * std::exp2(10 * (t - 1)) * std::sin((t - 1) * 2 * kPi / period - phase);
    }
    default: return 1 - OutBounce(1 - t);
  }
}

}  // namespace

float Eased(Ease ease, float time) { return Eased(ease, time, {}); }

float Eased(Ease ease, float time, const EaseShape& shape) {
  if (time <= 0) return 0;
  if (time >= 1) return 1;
  if (ease == Ease::Linear) return time;
  const int index = static_cast<int>(ease) - 1;
  const int family = index / 3;
  switch (index % 3) {
    case 0: return In(family, time, shape, false, false);
    case 1: return 1 - In(family, 1 - time, shape, false, true);
    default:
      return time < 0.5f ? In(family, time * 2, shape, true, false) / 2
                         : 1 - In(family, 2 - time * 2, shape, true, true) / 2;
  }
}

}  // namespace engine
