#include "lesson/strokes/CharacterRenderUtility.h"

#include "engine/animation/Tube.h"
#include "engine/assets/Template.h"
#include "lesson/strokes/CharacterWritingStroke.h"
#include "lesson/strokes/StrokeShape.h"

#include <stdexcept>

namespace ZM::LK::SVGCharacter::CharacterRenderUtility {
namespace {

using engine::Ref;
using engine::SceneObject;

constexpr float kLongestStep = 100, kLead = 40;  // glyph units

// The sharper a stroke turns, the wider its ink must be to fill the corner.
constexpr float StrokeAngleAnchors[] = {180, 150, 90, 60, 0};
constexpr float StrokeWidthAnchors[] = {0.3f, 0.4f, 0.5f, 0.8f, 0.8f};

float OrDefault(float scale) { return scale > 0 ? scale : DefaultScale; }

float WidthAt(glm::vec2 before, glm::vec2 point, glm::vec2 after) {
  const glm::vec2 a = before - point, b = after - point;
  const float angle = glm::degrees(std::atan2(std::abs(a.x * b.y - a.y * b.x), glm::dot(a, b)));
  std::size_t k = 1;
  while (k + 1 < std::size(StrokeAngleAnchors) && StrokeAngleAnchors[k] >= angle) ++k;
  return glm::mix(StrokeWidthAnchors[k - 1], StrokeWidthAnchors[k],
                  (StrokeAngleAnchors[k - 1] - angle) / (StrokeAngleAnchors[k - 1] - StrokeAngleAnchors[k]));
}

/// Returns the pattern and its copies. All copies are made before any of them is filled.
std::vector<SceneObject*> Multiply(SceneObject& pattern, std::size_t count, std::string_view name) {
  std::vector<SceneObject*> all;
  for (std::size_t i = 0; i < count; ++i) {
    all.push_back(i == 0 ? &pattern : &engine::Duplicate(pattern));
    all.back()->SetName(fmt::format("{}{:02}", name, i));
    all.back()->SetActive(true);
  }
  return all;
}

}  // namespace

glm::vec2 ExtendEdgePoint(glm::vec2 edge, glm::vec2 middle, float distance) {
  return edge == middle ? edge : edge + distance * glm::normalize(edge - middle);
}

std::vector<engine::SplinePoint> MedianPoints(const StrokeMedians& median, float scale) {
  const CharacterMeshHandler handler{OrDefault(scale)};
  const float factor = handler.scale / DefaultScale;
  std::vector<engine::SplinePoint> points = median.OverridePoints;
  for (engine::SplinePoint& point : points) {
    point.position *= factor, point.tangent *= factor, point.tangent2 *= factor, point.size *= factor;
  }
  if (!points.empty()) return points;

  const std::vector<glm::vec2>& given = median.Medians;
  if (given.size() < 2) throw std::out_of_range(fmt::format("a median needs two points, and has {}", given.size()));
  std::vector<glm::vec2> line{ExtendEdgePoint(given[0], given[1], kLead), given[0]};
  for (std::size_t i = 1; i < given.size(); ++i) {
    if (glm::distance(given[i - 1], given[i]) > kLongestStep) line.push_back((given[i - 1] + given[i]) / 2.f);
    line.push_back(given[i]);
  }
  line.push_back(ExtendEdgePoint(line.back(), line[line.size() - 2], kLead));

  for (std::size_t i = 0; i < line.size(); ++i) {
    const std::size_t inner = std::clamp<std::size_t>(i, 1, line.size() - 2);
    points.push_back({.position = {handler.Handle(line[i]), 0},
                      .size = WidthAt(line[inner - 1], line[inner], line[inner + 1]) * factor});
  }
  return points;
}

std::vector<Ref<StrokeShape>> GenerateCharacterMasks(const SVGCharacterData& data, SceneObject& pattern, float scale,
                                                     engine::Color color) {
  std::vector<Ref<StrokeShape>> masks;
  for (SceneObject* object : Multiply(pattern, data.Strokes.size(), "StrokeMask")) {
    auto& mask = object->Need<StrokeShape>();
    mask.outline = data.Strokes[masks.size()];
    mask.scale = OrDefault(scale);
    mask.tint = color;
    masks.emplace_back(&mask);
  }
  return masks;
}

std::vector<Ref<CharacterWritingStroke>> GenerateCharacterMedians(const SVGCharacterData& data, SceneObject& pattern,
                                                                  float scale, engine::Color color) {
  std::vector<Ref<CharacterWritingStroke>> strokes;
  for (SceneObject* object : Multiply(pattern, data.Medians.size(), "StrokeMedian")) {
    const StrokeMedians& median = data.Medians[strokes.size()];
    auto& stroke = object->Need<CharacterWritingStroke>();
    stroke.splineComputer->points = MedianPoints(median, scale);
    if (!median.OverridePoints.empty()) stroke.splineComputer->kind = median.OverrideSplineType;
    stroke.ink->tint = color;
    strokes.emplace_back(&stroke);
  }
  return strokes;
}

}  // namespace ZM::LK::SVGCharacter::CharacterRenderUtility
