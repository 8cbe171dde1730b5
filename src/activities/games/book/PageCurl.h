#pragma once

#include "engine/stage/Graphic.h"

#include <memory>

namespace engine {
struct Mesh;
}

namespace ZM::LK::LessonModulize {

/// Shows nothing, but notes where in the order of drawing it stands.
class DrawingMark : public engine::Graphic {
 public:
  std::size_t ItemsBefore() const { return itemsBefore; }

  engine::Box LocalBounds() const override { return {}; }
  void Draw(engine::DrawList& list, const Place& place) const override;

 private:
  mutable std::size_t itemsBefore = 0;
};
ENGINE_DESCRIBE(DrawingMark, (engine::Graphic), ())

/// A page as large as the view that is lifted at its lower right corner and rolled over to the left. Seen from above,
/// all that bends is its blank back: so this draws that with its shadows, and cuts the two pages along the fold. That
/// costs far less than a mask or a texture as large as the screen.
class PageCurl : public engine::Graphic {
 public:
  /// In the order of drawing: `below`, the page that comes to light, `front`, the page that turns, and this.
  engine::Ref<DrawingMark> below, front;
  engine::Color paper, shade, ink;

  /// From 0, flat, to 1, gone.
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
