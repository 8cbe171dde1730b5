#include "common/screen/ScreenReferenceTool.h"

#include "engine/stage/Graphic.h"

namespace Inkleaf {

void ScreenReferenceTool::ResetView() {
  const float factor = 10 / size.y;
  engine::Transform& transform = GetTransform();
  transform.SetLocalScale(transform.LocalScale() * factor);
  transform.SetLocalPosition(transform.LocalPosition() - glm::vec3(ScreenReference().Center() * factor, 0));
}

void ScreenReferenceTool::SetAsMask() {
  auto& graphic = Object().Need<engine::Graphic>();
  graphic.sortingLayer = "Overlay";
  graphic.tint.a = 0.3f;
}

}  // namespace Inkleaf
