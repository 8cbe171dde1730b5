#pragma once

#include "content/strokes/SVGCharacterData.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace ZM::LK::SVGCharacter {

class CharacterWritingStroke;
class StrokeShape;

/// Turns stroke data into objects. The pattern itself becomes the first stroke, and copies beside it the others.
/// A scale of 0 or less means the default one.
namespace CharacterRenderUtility {

constexpr float DefaultScale = 0.0026f;  // world units for a glyph unit

std::vector<engine::Ref<StrokeShape>> GenerateCharacterMasks(const SVGCharacterData& data, engine::SceneObject& pattern,
                                                             float scale, engine::Color color);
std::vector<engine::Ref<CharacterWritingStroke>> GenerateCharacterMedians(const SVGCharacterData& data,
                                                                          engine::SceneObject& pattern, float scale,
                                                                          engine::Color color);

/// The points that lead a stroke's ink. The first and the last lie outside the stroke, so that its ends get filled.
std::vector<engine::SplinePoint> MedianPoints(const StrokeMedians& median, float scale);
/// So far on from the edge, away from the middle.
glm::vec2 ExtendEdgePoint(glm::vec2 edge, glm::vec2 middle, float distance);

}  // namespace CharacterRenderUtility
}  // namespace ZM::LK::SVGCharacter
