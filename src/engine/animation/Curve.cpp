#include "engine/animation/Curve.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

float Slope(const CurveKey& a, const CurveKey& b) {
  return b.time > a.time ? (b.value - a.value) / (b.time - a.time) : 0;
}

// The slope is 0 where the curve changes direction; otherwise it is between the slopes on both sides, closer to the
// smaller one.
float SmoothSlope(const std::vector<CurveKey>& keys, std::size_t i) {
  if (i == 0) return Slope(keys[0], keys[1]);
  const float before = Slope(keys[i - 1], keys[i]);
  if (i + 1 == keys.size()) return before;
  const float after = Slope(keys[i], keys[i + 1]);
  return before * after > 0 ? 2 * before * after / (before + after) : 0;
}

}  // namespace

float Wrapped(float time, float length, Wrap wrap) {
  if (length <= 0) return 0;
  if (wrap == Wrap::Clamp) return std::clamp(time, 0.f, length);
  const float round = std::floor(time / length);
  const float within = time - round * length;
  return wrap == Wrap::PingPong && std::fmod(round, 2.f) != 0 ? length - within : within;
}

float Curve::At(float time) const {
  if (keys.empty()) return 0;
  if (wrap != Wrap::Clamp) time = Wrapped(time, Length(), wrap);
  const auto next =
      std::upper_bound(keys.begin(), keys.end(), time, [](float at, const CurveKey& key) { return at < key.time; });
  if (next == keys.begin()) return keys.front().value;
  if (next == keys.end()) return keys.back().value;
  const std::size_t index = next - keys.begin();
  const CurveKey &a = keys[index - 1], &b = *next;
  const float length = b.time - a.time;
  const float leaving = a.out.value_or(SmoothSlope(keys, index - 1)) * length;
  const float arriving = b.in.value_or(SmoothSlope(keys, index)) * length;
  const float t = (time - a.time) / length;
  const float rest = 1 - t;
  return a.value * (1 + 2 * t) * rest * rest + b.value * t * t * (3 - 2 * t) + leaving * t * rest * rest -
         arriving * t * t * rest;
}

}  // namespace engine
