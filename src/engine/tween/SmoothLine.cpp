#include "engine/tween/SmoothLine.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <array>
#include <limits>

namespace engine {
namespace {

constexpr int kSteps = 20;  // samples between two points of a curve

std::vector<SplinePoint> AsPoints(const std::vector<glm::vec3>& positions) {
  std::vector<SplinePoint> points;
  for (const glm::vec3& position : positions) points.push_back({.position = position});
  return points;
}

/// Returns the part of the line after a point as a Bézier curve; every kind can be converted to one. At its ends the
/// line is extended.
std::array<glm::vec3, 4> Piece(std::span<const SplinePoint> points, std::size_t i, SplineKind kind) {
  const glm::vec3 a = points[i].position, b = points[i + 1].position;
  const glm::vec3 before = i > 0 ? points[i - 1].position : 2.f * a - b;
  const glm::vec3 after = i + 2 < points.size() ? points[i + 2].position : 2.f * b - a;
  switch (kind) {
    case SplineKind::Hermite: return {a, a + (b - before) / 6.f, b - (after - a) / 6.f, b};
    case SplineKind::BSpline:
      return {(before + 4.f * a + b) / 6.f, (2.f * a + b) / 3.f, (a + 2.f * b) / 3.f, (a + 4.f * b + after) / 6.f};
    case SplineKind::Bezier: return {a, points[i].tangent2, points[i + 1].tangent, b};
    default: return {a, a, b, b};
  }
}

}  // namespace

SmoothLine::SmoothLine(const std::vector<glm::vec3>& through, bool straight)
    : SmoothLine(AsPoints(through), straight ? SplineKind::Linear : SplineKind::Hermite) {}

SmoothLine::SmoothLine(std::span<const SplinePoint> points, SplineKind kind) {
  const int steps = kind == SplineKind::Linear ? 1 : kSteps;
  samples.reserve(points.size() * steps);
  samples.push_back({points.front().position, points.front().size, points.front().color});
  for (std::size_t i = 0; i + 1 < points.size(); ++i) {
    const auto [a, b, c, d] = Piece(points, i, kind);
    for (int step = 1; step <= steps; ++step) {
      const float t = static_cast<float>(step) / steps, u = 1 - t;
      const glm::vec3 at = u * u * u * a + 3 * u * u * t * b + 3 * u * t * t * c + t * t * t * d;
      samples.push_back({at, glm::mix(points[i].size, points[i + 1].size, t),
                         Mix(points[i].color, points[i + 1].color, t),
                         samples.back().way + glm::distance(samples.back().position, at)});
    }
  }
}

std::size_t SmoothLine::IndexAt(float way) const {
  return std::ranges::lower_bound(samples, way, {}, &Sample::way) - samples.begin();
}

SmoothLine::Sample SmoothLine::SampleAt(float part) const {
  if (part >= 1) return samples.back();
  const float way = part * Length();
  const std::size_t next = IndexAt(way);
  if (next == 0) return samples.front();
  const Sample &a = samples[next - 1], &b = samples[next];
  const float t = (way - a.way) / (b.way - a.way);
  return {glm::mix(a.position, b.position, t), glm::mix(a.size, b.size, t), Mix(a.color, b.color, t), way};
}

float SmoothLine::Project(glm::vec2 point, float from, float to) const {
  from = glm::clamp(from, 0.f, 1.f), to = glm::clamp(to, from, 1.f);
  const float first = from * Length(), last = to * Length();
  float best = from, nearest = std::numeric_limits<float>::infinity();
  for (std::size_t i = std::max<std::size_t>(IndexAt(first), 1); i < samples.size() && samples[i - 1].way <= last;
       ++i) {
    const Sample &a = samples[i - 1], &b = samples[i];
    const glm::vec2 along(b.position - a.position), away = point - glm::vec2(a.position);
    const float stretch = b.way - a.way, squared = glm::dot(along, along);
    if (stretch <= 0 || squared <= 0) continue;
    const float way =
        glm::clamp(a.way + stretch * glm::dot(away, along) / squared, std::max(a.way, first), std::min(b.way, last));
    const glm::vec2 gap = away - along * ((way - a.way) / stretch);
    if (const float distance = glm::dot(gap, gap); distance < nearest) nearest = distance, best = way / Length();
  }
  return best;
}

std::vector<SmoothLine::Sample> SmoothLine::Between(float from, float to) const {
  std::vector<Sample> corners{SampleAt(from)};
  const Sample last = SampleAt(to);
  for (std::size_t i = IndexAt(corners[0].way); i < samples.size() && samples[i].way < last.way; ++i) {
    if (samples[i].way > corners.back().way) corners.push_back(samples[i]);
  }
  corners.push_back(last);
  return corners;
}

}  // namespace engine
