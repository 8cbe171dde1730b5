#pragma once

#include "engine/stage/Graphic.h"
#include "engine/ui/Rectangle.h"

namespace engine {

/// Something that fills its rectangle in the interface.
class Surface : public Graphic {
 public:
  bool touchable = true;  // false: touches reach what is behind it

  Rectangle& Rect() const { return Rectangle::Of(Object()); }
  Box LocalBounds() const override { return Rect().LocalBox(); }
  bool TakesTouch(glm::vec2 point) const override { return touchable && Rect().LocalBox().Contains(point); }

  void OnCreated() override { Rect(); }
};
ENGINE_DESCRIBE(Surface, (Graphic), (touchable))

/// Invisible, but can be touched.
class TouchArea : public Surface {
 public:
  void Draw(DrawList&, const Place&) const override {}
};
ENGINE_DESCRIBE(TouchArea, (Surface), ())

}  // namespace engine
