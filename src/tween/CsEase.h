#pragma once

#include "engine/tween/EaseShape.h"

// The easing curves by family. Each function returns the value at time t of a motion that starts at b and changes by c
// within the duration d.

namespace ZM::Base {

template <engine::Ease in>
struct CsEase {
  static double EaseIn(double t, double b, double c, double d) { return At(0, t, b, c, d); }
  static double EaseOut(double t, double b, double c, double d) { return At(1, t, b, c, d); }
  static double EaseInOut(double t, double b, double c, double d) { return At(2, t, b, c, d); }

 protected:
  /// In the engine's list Out and InOut follow the In of their family.
  static double At(int member, double t, double b, double c, double d, const engine::EaseShape& shape = {}) {
    const auto ease = in == engine::Ease::Linear ? in : static_cast<engine::Ease>(static_cast<int>(in) + member);
    const double shortOf = ease == engine::Ease::InExpo && t > 0 ? 0.001 : 0;  // that one never quite arrives
    return b + c * (engine::Eased(ease, static_cast<float>(t / d), shape) - shortOf);
  }
};

using CsQuad = CsEase<engine::Ease::InQuad>;
using CsCubic = CsEase<engine::Ease::InCubic>;
using CsQuart = CsEase<engine::Ease::InQuart>;
using CsQuint = CsEase<engine::Ease::InQuint>;
using CsStrong = CsQuint;
using CsSine = CsEase<engine::Ease::InSine>;
using CsExpo = CsEase<engine::Ease::InExpo>;
using CsCirc = CsEase<engine::Ease::InCirc>;
using CsBounce = CsEase<engine::Ease::InBounce>;

struct CsLinear : CsEase<engine::Ease::Linear> {
  static double EaseNone(double t, double b, double c, double d) { return EaseIn(t, b, c, d); }
};

/// Optionally takes the overshoot s.
struct CsBack : CsEase<engine::Ease::InBack> {
  using CsEase::EaseIn, CsEase::EaseOut, CsEase::EaseInOut;
  static double EaseIn(double t, double b, double c, double d, double s) { return At(0, t, b, c, d, Shape(s)); }
  static double EaseOut(double t, double b, double c, double d, double s) { return At(1, t, b, c, d, Shape(s)); }
  static double EaseInOut(double t, double b, double c, double d, double s) { return At(2, t, b, c, d, Shape(s)); }

 private:
  static engine::EaseShape Shape(double s) { return {.overshoot = static_cast<float>(s)}; }
};

/// Optionally takes an amplitude a, in the units of c, and a period p, in the units of d; 0 means the default.
struct CsElastic : CsEase<engine::Ease::InElastic> {
  using CsEase::EaseIn, CsEase::EaseOut, CsEase::EaseInOut;
  static double EaseIn(double t, double b, double c, double d, double a, double p) {
    return At(0, t, b, c, d, Shape(c, d, a, p));
  }
  static double EaseOut(double t, double b, double c, double d, double a, double p) {
    return At(1, t, b, c, d, Shape(c, d, a, p));
  }
  static double EaseInOut(double t, double b, double c, double d, double a, double p) {
    return At(2, t, b, c, d, Shape(c, d, a, p));
  }

 private:
  static engine::EaseShape Shape(double c, double d, double a, double p) {
    return {.amplitude = a > 0 && c != 0 ? static_cast<float>(a / c) : 1, .period = static_cast<float>(p / d)};
  }
};

}  // namespace ZM::Base
