#pragma once

#include "engine/stage/Graphic.h"

#include <memory>

namespace engine {
struct Mesh;
}

namespace ZM::LK::LessonModulize {

/// Shows a mesh that others make.
class PaperShape : public engine::Graphic {
 public:
  std::shared_ptr<const engine::Mesh> mesh;

  engine::Box LocalBounds() const override;
  void Draw(engine::DrawList& list, const Place& place) const override;
};
ENGINE_DESCRIBE(PaperShape, (engine::Graphic), ())

/// A page as large as the view that is lifted at its lower right corner and rolled over to the left. Seen from above,
/// all that bends is its blank back: so this draws that with its shadows, and the front needs no picture of its own.
class PageCurl : public PaperShape {
 public:
  engine::Ref<PaperShape> sheet;  // what still lies flat; beside a mask, below which the front is put
  engine::Color paper, shade, ink;

  /// From 0, flat, to 1, gone.
  float Progress() const { return progress; }
  void SetProgress(float ratio);

 private:
  float progress = 0;
};
ENGINE_DESCRIBE(PageCurl, (PaperShape), (sheet, paper, shade, ink))

}  // namespace ZM::LK::LessonModulize
