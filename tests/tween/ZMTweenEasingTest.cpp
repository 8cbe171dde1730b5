/*
 * Compares the easing functions with known values. The first test sends each ZMTweenEaseType
 * through GetEasingFactor, whose arguments after the type are time, start, change and duration.
 * The second calls CsBack and CsElastic directly, to reach the extra arguments for overshoot,
 * amplitude and period.
 */
#include "engine/fields/Enum.h"
#include "tween/CsEase.h"
#include "tween/ZMTweenEasing.h"

#include <gtest/gtest.h>

#include <cmath>
#include <numbers>

namespace ZM::Base {
namespace {

TEST(ZMTweenEasing, EveryCurveGoesItsWay) {
  // How far each one is at 0.2 and at 0.7 of its time, in the order of ZMTweenEaseType.
  constexpr float curves[][2] = {
      {0.20000f, 0.70000f},  {0.20000f, 0.70000f}, {0.20000f, 0.70000f},  {0.20000f, 0.70000f},  // Linear
      {0.06000f, 0.31937f},  {0.30250f, 0.93063f}, {0.11375f, 0.95500f},                         // Bounce
      {-0.04645f, 0.09287f}, {0.70580f, 1.08020f}, {-0.09256f, 1.07883f},                        // Back
      {0.02020f, 0.28586f},  {0.60000f, 0.95394f}, {0.04174f, 0.90000f},                         // Circular
      {0.00800f, 0.34300f},  {0.48800f, 0.97300f}, {0.03200f, 0.89200f},                         // Cubic
      {-0.00195f, 0.12500f}, {1.12500f, 1.00391f}, {-0.00391f, 0.97606f},                        // Elastic
      {0.00291f, 0.12400f},  {0.75000f, 0.99219f}, {0.00781f, 0.96875f},                         // Expo
      {0.04000f, 0.49000f},  {0.36000f, 0.91000f}, {0.08000f, 0.82000f},                         // Quad
      {0.00160f, 0.24010f},  {0.59040f, 0.99190f}, {0.01280f, 0.93520f},                         // Quart
      {0.00032f, 0.16807f},  {0.67232f, 0.99757f}, {0.00512f, 0.96112f},                         // Quint
      {0.04894f, 0.54601f},  {0.30902f, 0.89101f}, {0.09549f, 0.79389f},                         // Sine
      {0.00032f, 0.16807f},  {0.67232f, 0.99757f}, {0.00512f, 0.96112f},                         // Strong
  };
  for (const ZMTweenEaseType ease : engine::EnumValues<ZMTweenEaseType>()) {
    SCOPED_TRACE(engine::EnumName(ease));
    // The enum's number picks the row, so a new type needs a row at its own place.
    const auto& curve = curves[static_cast<std::size_t>(ease)];
    EXPECT_EQ(ZMTweenEasing::GetEasingFactor(ease, 0, 0, 1, 1), 0);
    EXPECT_NEAR(ZMTweenEasing::GetEasingFactor(ease, 0.2f, 0, 1, 1), curve[0], 2e-5);
    // 1.4 of 2 seconds is 0.7 of the time. A quadratic start has gone 0.49 of its way there, which
    // gives 5 + 10 * 0.49 = 9.9.
    EXPECT_NEAR(ZMTweenEasing::GetEasingFactor(ease, 1.4f, 5, 10, 2), 5 + 10 * curve[1], 2e-4);
    EXPECT_FLOAT_EQ(ZMTweenEasing::GetEasingFactor(ease, 1, 0, 1, 1), ease == ZMTweenEaseType::ExpoIn ? 0.999f : 1);
  }
  // The 37 types are numbered 0 to 36, so these are the nearest numbers outside. They give 0, not
  // the start value 1.
  for (const int unknown : {-1, 37})
    EXPECT_EQ(ZMTweenEasing::GetEasingFactor(static_cast<ZMTweenEaseType>(unknown), 0.5f, 1, 1, 1), 0);
}

TEST(ZMTweenEasing, SwingsAsFarAsItIsAskedTo) {
  // Halfway with an overshoot of 3 the curve stands at 1.25 of its change: 5 + 12.5. An overshoot
  // of 0 leaves a plain cubic: 5 + 10 * 0.125.
  EXPECT_NEAR(CsBack::EaseOut(1, 5, 10, 2, 3), 17.5, 1e-4);
  EXPECT_NEAR(CsBack::EaseIn(1, 5, 10, 2, 0), 6.25, 1e-4);
  for (const double change : {10.0, -10.0}) {
    constexpr double amplitude = 20, period = 0.8, turn = 2 * std::numbers::pi / period;
    // The amplitude must be at least as large as the change, or asin has no result.
    const double phase = std::asin(change / amplitude);
    EXPECT_NEAR(CsElastic::EaseOut(0.3, 5, change, 2, amplitude, period),
                amplitude * std::exp2(-1.5) * std::sin(0.3 * turn - phase) + change + 5, 1e-3);
    // 1.7 lies 0.3 before the end, so this mirrors the values of EaseOut at 0.3.
    EXPECT_NEAR(CsElastic::EaseIn(1.7, 5, change, 2, amplitude, period),
                -amplitude * std::exp2(-1.5) * std::sin(-0.3 * turn - phase) + 5, 1e-3);
  }
  // With a period of 0 and an amplitude below the change, the curve is the same as with neither
  // given.
  EXPECT_EQ(CsElastic::EaseInOut(0.7, 5, 10, 2, 3, 0), CsElastic::EaseInOut(0.7, 5, 10, 2));
}

}  // namespace
}  // namespace ZM::Base
