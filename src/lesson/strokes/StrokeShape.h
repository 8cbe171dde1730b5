#pragma once

#include "engine/stage/Graphic.h"

#include <memory>
#include <string>

namespace engine {
struct Mesh;
}

namespace ZM::LK::SVGCharacter {

/// Converts glyph units to the character's own space.
struct CharacterMeshHandler {
  float scale;
  glm::vec2 Handle(glm::vec2 glyphPoint) const { return (glyphPoint - glm::vec2(512, 388)) * scale; }
};

/// The filled outline of one stroke, in the colour of its tint. It is also the mask of the stroke's ink.
class StrokeShape : public engine::Graphic {
 public:
  std::string outline;  // an SVG path, in glyph units
  float scale = 0;      // world units per glyph unit

  engine::Box LocalBounds() const override;
  void Draw(engine::DrawList& list, const Place& place) const override;
  /// Returns the triangles of the outline. They are created when first needed, and again after a change.
  const std::shared_ptr<const engine::Mesh>& Triangles() const;

 private:
  mutable std::shared_ptr<const engine::Mesh> made;
  mutable std::string madeOutline;
  mutable float madeScale = 0;
};
ENGINE_DESCRIBE(StrokeShape, (engine::Graphic), (outline, scale))

}  // namespace ZM::LK::SVGCharacter
