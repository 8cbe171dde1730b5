#pragma once

#include "content/strokes/SVGCharacterData.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace ZM::LK::SVGCharacter {

class CharacterWritingStroke;
class StrokeShape;

/// Creates objects from stroke data. The object `pattern` becomes the first stroke, and copies beside it the others. A
/// scale of 0 or less means the default one.
namespace CharacterRenderUtility {

constexpr float DefaultScale = 0.0026f;  // world units per glyph unit

std::vector<engine::Ref<StrokeShape>> GenerateCharacterMasks(const SVGCharacterData& data, engine::SceneObject& pattern,
                                                             float scale, engine::Color color);
std::vector<engine::Ref<CharacterWritingStroke>> GenerateCharacterMedians(const SVGCharacterData& data,
                                                                          engine::SceneObject& pattern, float scale,
                                                                          engine::Color color);

/// Returns the points of the spline that a stroke's ink follows. The first and the last lie outside the stroke, so that
/// its ends get filled.
std::vector<engine::SplinePoint> MedianPoints(const StrokeMedians& median, float scale);
/// Returns the point at this distance from `edge`, away from `middle`.
glm::vec2 ExtendEdgePoint(glm::vec2 edge, glm::vec2 middle, float distance);

}  // namespace CharacterRenderUtility
}  // namespace ZM::LK::SVGCharacter
