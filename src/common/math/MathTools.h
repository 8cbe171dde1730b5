#pragma once

#include "engine/base/Random.h"

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

namespace Inkleaf::MathTools {

/// Objects that shrink away end at this scale.
inline constexpr glm::vec3 MinScaleVec3{0.01f, 0.01f, 1.f};

/// Shuffles a list so that no element keeps its place, if there are at least two.
template <class T>
void DoShuffle(std::vector<T>& list) {
  for (int i = static_cast<int>(list.size()) - 1; i > 0; --i) {
    std::swap(list[static_cast<std::size_t>(i)], list[static_cast<std::size_t>(engine::Random::Int(0, i))]);
  }
}
/// The numbers from 0 to n-1, shuffled in the same way.
std::vector<int> Shuffle(int n);

/// A random index, drawn in proportion to the weights.
int RandomWithWeight(const std::vector<int>& weightList);

/// Draws up to n distinct elements. The weights, if given, have one entry for each element.
template <class T>
std::vector<T> ChooseFrom(std::vector<T> pool, int n, std::vector<int> weightList = {}) {
  std::vector<T> chosen;
  const bool weighted = !weightList.empty();
  for (int left = std::clamp(n, 0, static_cast<int>(pool.size())); left > 0; --left) {
    const int index = weighted ? RandomWithWeight(weightList) : engine::Random::Int(0, static_cast<int>(pool.size()));
    chosen.push_back(std::move(pool.at(static_cast<std::size_t>(index))));
    pool.erase(pool.begin() + index);
    if (weighted) weightList.erase(weightList.begin() + index);
  }
  return chosen;
}

/// A part of a colour as in "#FF7E6B": 1 is "FF".
std::string ToHex(float channel);

}  // namespace Inkleaf::MathTools

namespace Education::MathTools {

/// Adds or subtracts 360 once, to bring an angle closer to the range from 0 to 360.
constexpr float BoundAnglePosition(float angle) { return angle < 0 ? angle + 360 : angle >= 360 ? angle - 360 : angle; }
/// The remainder with the sign of n.
constexpr int Modulo(int a, int n) {
  const int remainder = a % n;
  return remainder != 0 && (remainder < 0) != (n < 0) ? remainder + n : remainder;
}
/// Converts a distance in pixels to a part of the screen's width.
float ScreenPixelsToPercentage(float pixelDistance);

}  // namespace Education::MathTools

namespace Inkleaf::Mathf2 {

struct Range {
  glm::vec2 start{0}, end{0};
};

/// A random number from min to max, both included. These two are half as likely as the others.
int BetterRandomInt(int min, int max);
constexpr bool Between(float value, float a, float b) { return a <= value && value <= b; }
/// 0, 1, …, amount - 1.
std::vector<int> createNumberList(int amount);
/// On the smooth curve through all four points, between p1 (t = 0) and p2 (t = 1).
glm::vec3 GetSplinePoint(glm::vec3 p0, glm::vec3 p1, glm::vec3 p2, glm::vec3 p3, float t);

}  // namespace Inkleaf::Mathf2
