#pragma once

#include "engine/tween/SplinePoint.h"

#include <glm/vec2.hpp>

#include <span>
#include <vector>

namespace engine {

/// A line led by points, measured so that it can be followed at an even speed. Its parts, from 0 to 1, are parts of
/// its length.
class SmoothLine {
 public:
  struct Sample {
    glm::vec3 position{0};
    float size = 1;
    Color color{};
    float way = 0;  // from the beginning
  };

  SmoothLine() = default;
  /// A curve, or straight from point to point. Both need one point at least.
  explicit SmoothLine(const std::vector<glm::vec3>& through, bool straight = false);
  SmoothLine(std::span<const SplinePoint> points, SplineKind kind);

  float Length() const { return samples.empty() ? 0 : samples.back().way; }
  glm::vec3 At(float part) const { return SampleAt(part).position; }
  /// The part that is nearest to a point on the plane, among those from one to another.
  float Project(glm::vec2 point, float from = 0, float to = 1) const;
  /// The corners of the line from one part to another, these two included.
  std::vector<Sample> Between(float from, float to) const;

 private:
  Sample SampleAt(float part) const;
  /// The first sample that lies at or beyond a way.
  std::size_t IndexAt(float way) const;

  std::vector<Sample> samples;
};

}  // namespace engine
