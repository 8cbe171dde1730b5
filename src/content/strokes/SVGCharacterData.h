#pragma once

#include "content/strokes/StrokeName.h"
#include "engine/assets/DataAsset.h"
#include "engine/tween/SplinePoint.h"

#include <glm/vec2.hpp>

#include <string>
#include <vector>

namespace ZM::LK::SVGCharacter {

/// The line along which a stroke is traced.
struct StrokeMedians {
  std::vector<glm::vec2> Medians;  // from its start to its end, two at least
  engine::SplineKind OverrideSplineType = engine::SplineKind::Hermite;
  std::vector<engine::SplinePoint> OverridePoints;  // in place of the medians, in world units at the default scale
};
ENGINE_DESCRIBE(StrokeMedians, (), (Medians, OverrideSplineType, OverridePoints))

/// A character's strokes in writing order. They are in glyph units: y goes up, and (512, 388) is the middle.
class SVGCharacterData : public engine::DataAsset {
 public:
  std::string Character;
  std::vector<std::string> Strokes;  // outlines, as the paths of SVG
  std::vector<StrokeMedians> Medians;
  std::vector<StrokeName> StrokeNames;  // ignored unless there is one for each stroke

  // For authors.
  std::string RadicalStrokes, OtherPartStrokes;
  std::vector<std::string> ElementStrokes;
};
ENGINE_DESCRIBE(SVGCharacterData, (engine::DataAsset),
                (Character, Strokes, Medians, StrokeNames, RadicalStrokes, OtherPartStrokes, ElementStrokes))

}  // namespace ZM::LK::SVGCharacter
