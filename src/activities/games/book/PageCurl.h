#pragma once

#include "engine/stage/Graphic.h"

#include <memory>

namespace engine {
struct Mesh;
}

namespace ZM::LK::LessonModulize {

/// Draws nothing, but stores its position in the drawing order.
class DrawingMark : public engine::Graphic {
 public:
  std::size_t ItemsBefore() const { return itemsBefore; }

  engine::Box LocalBounds() const override { return {}; }
  void Draw(engine::DrawList& list, const Place& place) const override;

 private:
  mutable std::size_t itemsBefore = 0;
};
ENGINE_DESCRIBE(DrawingMark, (engine::Graphic), ())

/// Turns a page that fills the view: its lower right corner is lifted, and the page rolls to the left. From above, only
/// the blank back of the page looks bent. So this class draws the back with its shadows, and cuts both pages along the
/// fold. That is much cheaper than a mask or a texture as large as the screen.
class PageCurl : public engine::Graphic {
 public:
  /// The drawing order must be: `below`, the page that becomes visible, `front`, the page that turns, and this object.
  engine::Ref<DrawingMark> below, front;
  engine::Color paper, shade, ink;

  /// From 0 (flat) to 1 (turned completely).
  float Progress() const { return progress; }
  void SetProgress(float ratio);

  engine::Box LocalBounds() const override;
  void Draw(engine::DrawList& list, const Place& place) const override;

 private:
  float progress = 0;
  glm::vec3 fold{0};  // a line in the world, with the flat paper on its positive side
  std::shared_ptr<const engine::Mesh> mesh;
};
ENGINE_DESCRIBE(PageCurl, (engine::Graphic), (below, front, paper, shade, ink))

}  // namespace ZM::LK::LessonModulize
