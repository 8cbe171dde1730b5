#include "common/math/MathTools.h"

#include "engine/run/Screen.h"

#include <fmt/format.h>

#include <cmath>
#include <numeric>

namespace Inkleaf {

std::vector<int> MathTools::Shuffle(int n) {
  std::vector<int> order = Mathf2::createNumberList(n);
  DoShuffle(order);
  return order;
}

int MathTools::RandomWithWeight(const std::vector<int>& weightList) {
  const auto total = static_cast<float>(std::accumulate(weightList.begin(), weightList.end(), 0));
  const float drawn = engine::Random::Float() * total;
  int sum = 0;
  for (std::size_t i = 0; i < weightList.size(); ++i) {
    sum += weightList[i];
    if (static_cast<float>(sum) > drawn) return static_cast<int>(i);
  }
  return static_cast<int>(weightList.size()) - 1;
}

std::string MathTools::ToHex(float channel) { return fmt::format("{:02X}", static_cast<int>(channel * 255)); }

int Mathf2::BetterRandomInt(int min, int max) {
  return min + static_cast<int>(std::nearbyint(engine::Random::Float(0, 1000) * static_cast<float>(max - min) / 1000));
}

std::vector<int> Mathf2::createNumberList(int amount) {
  std::vector<int> numbers(static_cast<std::size_t>(std::max(amount, 0)));
  std::iota(numbers.begin(), numbers.end(), 0);
  return numbers;
}

glm::vec3 Mathf2::GetSplinePoint(glm::vec3 p0, glm::vec3 p1, glm::vec3 p2, glm::vec3 p3, float t) {
  return 0.5f * (2.f * p1 + (p2 - p0) * t + (2.f * p0 - 5.f * p1 + 4.f * p2 - p3) * t * t +
                 (3.f * p1 - p0 - 3.f * p2 + p3) * t * t * t);
}

}  // namespace Inkleaf

float Education::MathTools::ScreenPixelsToPercentage(float pixelDistance) {
  return pixelDistance / static_cast<float>(engine::Screen::Size().x);
}
