#pragma once

#include "engine/drawing/PictureAsset.h"
#include "engine/stage/Graphic.h"

namespace ZM::LK::Lesson {

/// A straight dashed line. Each dash is a small picture.
class DashedLine : public engine::Graphic {
 public:
  engine::Asset<engine::VectorPicture> dash;  // drawn along the x axis
  float lineWidth = 1;                        // the length of a dash and its gap

  /// Draws the line between two positions in the world.
  void DrawLine(glm::vec3 from, glm::vec3 to);

  engine::Box LocalBounds() const override;
  void Draw(engine::DrawList& list, const Place& place) const override;

 private:
  glm::vec2 way{0};  // from the object to the line's end, in local coordinates
};
ENGINE_DESCRIBE(DashedLine, (engine::Graphic), (dash, lineWidth))

}  // namespace ZM::LK::Lesson
