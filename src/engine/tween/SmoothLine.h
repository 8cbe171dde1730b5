#pragma once

#include <glm/vec3.hpp>

#include <vector>

namespace engine {

/// A line through points, measured so that it can be followed at an even speed.
class SmoothLine {
 public:
  SmoothLine() = default;
  /// A curve, or straight from point to point. Needs one point at least.
  explicit SmoothLine(const std::vector<glm::vec3>& through, bool straight = false);

  float Length() const { return lengths.empty() ? 0 : lengths.back(); }
  /// The point after a part of its length, from 0 to 1.
  glm::vec3 At(float part) const;

 private:
  void Add(glm::vec3 point);

  std::vector<glm::vec3> points;
  std::vector<float> lengths;  // from the beginning to each
};

}  // namespace engine
