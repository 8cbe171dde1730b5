#pragma once

#include "engine/drawing/PictureAsset.h"
#include "engine/stage/Graphic.h"

namespace ZM::LK::Lesson {

/// A straight way of dashes, each a small picture.
class DashedLine : public engine::Graphic {
 public:
  engine::Asset<engine::VectorPicture> dash;  // lying along x
  float lineWidth = 1;                        // the room for one

  /// Between two places in the world.
  void DrawLine(glm::vec3 from, glm::vec3 to);

  engine::Box LocalBounds() const override;
  void Draw(engine::DrawList& list, const Place& place) const override;

 private:
  glm::vec2 way{0};  // from its object, in that one's space
};
ENGINE_DESCRIBE(DashedLine, (engine::Graphic), (dash, lineWidth))

}  // namespace ZM::LK::Lesson
