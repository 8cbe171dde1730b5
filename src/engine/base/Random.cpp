/*
 * Draws its numbers from one generator, seeded from the system on first use, so Seed affects both
 * Int and Float.
 */
#include "engine/base/Random.h"

#include <random>

namespace engine {
namespace {

std::mt19937& Generator() {
  static std::mt19937 generator{std::random_device{}()};
  return generator;
}

}  // namespace

int Random::Int(int min, int max) {
  // The distribution includes both ends, hence max - 1: Int(0, 3) gives 0, 1 or 2.
  return max <= min ? min : std::uniform_int_distribution<int>(min, max - 1)(Generator());
}

float Random::Float(float min, float max) {
  // Uses integer steps, so that both limits are possible results.
  constexpr std::uint32_t steps = 1u << 24;
  // A float holds each integer up to 2^24 exactly, so no step is rounded.
  const std::uint32_t step = std::uniform_int_distribution<std::uint32_t>(0, steps)(Generator());
  return min + (max - min) * (static_cast<float>(step) / static_cast<float>(steps));
}

void Random::Seed(std::uint32_t seed) { Generator().seed(seed); }

}  // namespace engine
