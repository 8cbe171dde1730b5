#pragma once

#include "engine/tween/SplinePoint.h"

#include <glm/vec2.hpp>

#include <span>
#include <vector>

namespace engine {

/// A line through or near given points, measured so that it can be followed at a constant speed. Positions on it are
/// parts of its length, from 0 to 1.
class SmoothLine {
 public:
  struct Sample {
    glm::vec3 position{0};
    float size = 1;
    Color color{};
    float way = 0;  // distance along the line from its start
  };

  SmoothLine() = default;
  /// A smooth curve through the points, or straight lines between them. Needs at least one point.
  explicit SmoothLine(const std::vector<glm::vec3>& through, bool straight = false);
  SmoothLine(std::span<const SplinePoint> points, SplineKind kind);

  float Length() const { return samples.empty() ? 0 : samples.back().way; }
  glm::vec3 At(float part) const { return SampleAt(part).position; }
  /// The position on the line that is nearest to a point, between `from` and `to`.
  float Project(glm::vec2 point, float from = 0, float to = 1) const;
  /// The samples of the line between two positions, including both ends.
  std::vector<Sample> Between(float from, float to) const;

 private:
  Sample SampleAt(float part) const;
  /// The index of the first sample at or beyond a distance from the start.
  std::size_t IndexAt(float way) const;

  std::vector<Sample> samples;
};

}  // namespace engine
