#include "engine/tween/SmoothLine.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>

namespace engine {

SmoothLine::SmoothLine(const std::vector<glm::vec3>& through, bool straight) {
  constexpr int steps = 20;
  Add(through.front());
  for (std::size_t i = 0; i + 1 < through.size(); ++i) {
    const glm::vec3 a = through[i], b = through[i + 1];
    if (straight) {
      Add(b);
      continue;
    }
    // Catmull-Rom, with the line drawn on at its ends.
    const glm::vec3 before = i > 0 ? through[i - 1] : 2.f * a - b;
    const glm::vec3 after = i + 2 < through.size() ? through[i + 2] : 2.f * b - a;
    for (int step = 1; step <= steps; ++step) {
      const float t = static_cast<float>(step) / steps;
      Add(step == steps ? b
                        : 0.5f * (2.f * a + (b - before) * t + (2.f * before - 5.f * a + 4.f * b - after) * t * t +
                                  (3.f * a - before - 3.f * b + after) * t * t * t));
    }
  }
}

glm::vec3 SmoothLine::At(float part) const {
  const float way = glm::clamp(part, 0.f, 1.f) * lengths.back();
  const std::size_t next = std::lower_bound(lengths.begin(), lengths.end(), way) - lengths.begin();
  if (next == 0) return points.front();
  const float stretch = lengths[next] - lengths[next - 1];
  return stretch > 0 && part < 1 ? glm::mix(points[next - 1], points[next], (way - lengths[next - 1]) / stretch)
                                 : points[next];
}

void SmoothLine::Add(glm::vec3 point) {
  lengths.push_back(points.empty() ? 0 : lengths.back() + glm::distance(points.back(), point));
  points.push_back(point);
}

}  // namespace engine
