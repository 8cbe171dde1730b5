#pragma once

#include "engine/fields/Describe.h"

#include <optional>
#include <vector>

namespace engine {

/// How a curve continues after its last key.
enum class Wrap { Clamp, Loop, PingPong };
ENGINE_DESCRIBE_ENUM(Wrap, Clamp, Loop, PingPong)

/// A point that a curve passes.
struct CurveKey {
  float time = 0;
  float value = 0;
  std::optional<float> in, out;  // slopes; by default the curve is smooth and doesn't exceed its keys
};
ENGINE_DESCRIBE(CurveKey, (), (time, value, in, out))

/// A value that changes over time. Authors write its keys: [[0, 0], [0.5, 1], [2, 0]].
struct Curve {
  std::vector<CurveKey> keys;  // in order of time
  Wrap wrap = Wrap::Clamp;

  float At(float time) const;
  float operator()(float time) const { return At(time); }
  /// The time of the last key.
  float Length() const { return keys.empty() ? 0 : keys.back().time; }
  bool IsEndless() const { return wrap != Wrap::Clamp && Length() > 0; }
};
ENGINE_DESCRIBE(Curve, (), (keys, wrap))

/// The position of a running time within one length.
float Wrapped(float time, float length, Wrap wrap);

}  // namespace engine
