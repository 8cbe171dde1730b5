#pragma once

#include <cstdint>

namespace engine {

/// The program's random numbers. A test that sets the seed gets the same numbers each time.
struct Random {
  /// From `min` to `max` - 1; `min` if `max` isn't greater.
  static int Int(int min, int max);
  /// From `min` to `max`, both included.
  static float Float(float min = 0, float max = 1);
  static void Seed(std::uint32_t seed);
};

}  // namespace engine
