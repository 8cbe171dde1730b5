#include "engine/ui/Pointer.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"

namespace engine {

glm::vec2 Pointer::In(const Rectangle& rectangle) const {
  const Canvas* on = Canvas::Of(rectangle.Object());
  rectangle.Settle();
  return rectangle.GetTransform().InPlane(on ? glm::vec2(on->ToWorld(position)) : position);
}
float Pointer::PartOf(const Rectangle& rectangle, int axis) const {
  const Box box = rectangle.LocalBox();
  const float length = box.Size()[axis];
  return length > 0 ? (In(rectangle)[axis] - box.min[axis]) / length : 0;
}

}  // namespace engine
