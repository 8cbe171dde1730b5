#include "engine/tween/Ease.h"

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

// The slow start of a family; `half` where it is one half of an InOut, which swings a little differently.
float In(int family, float t, bool half) {
  switch (family) {
    case Sine: return 1 - std::cos(t * kPi / 2);
    case Quad: return t * t;
    case Cubic: return t * t * t;
    case Quart: return t * t * t * t;
    case Quint: return t * t * t * t * t;
    case Expo: return std::exp2(10 * (t - 1));
    case Circ: return 1 - std::sqrt(1 - t * t);
    case Back: {
      const float overshoot = half ? 1.70158f * 1.525f : 1.70158f;
      return t * t * ((overshoot + 1) * t - overshoot);
    }
    case Elastic: {
      const float period = half ? 0.45f : 0.3f;
      return -std::exp2(10 * (t - 1)) * std::sin((t - 1 - period / 4) * 2 * kPi / period);
    }
    default: return 1 - OutBounce(1 - t);
  }
}

}  // namespace

float Eased(Ease ease, float time) {
  if (time <= 0) return 0;
  if (time >= 1) return 1;
  if (ease == Ease::Linear) return time;
  const int index = static_cast<int>(ease) - 1;
  const int family = index / 3;
  switch (index % 3) {
    case 0: return In(family, time, false);
    case 1: return 1 - In(family, 1 - time, false);
    default: return time < 0.5f ? In(family, time * 2, true) / 2 : 1 - In(family, 2 - time * 2, true) / 2;
  }
}

}  // namespace engine
