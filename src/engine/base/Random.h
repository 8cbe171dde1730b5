#pragma once

#include <cstdint>

namespace engine {

/// The one source of chance in the program. A test seeds it and gets the same draws again.
struct Random {
  /// From `min` to `max`, which is left out; `min` where nothing lies between.
  static int Int(int min, int max);
  /// From `min` to `max`, both included.
  static float Float(float min = 0, float max = 1);
  static void Seed(std::uint32_t seed);
};

}  // namespace engine
