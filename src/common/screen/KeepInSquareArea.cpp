#include "common/screen/KeepInSquareArea.h"

#include "engine/scene/Transform.h"

#include <glm/common.hpp>

namespace Inkleaf {

void KeepInSquareArea::KeepInSquare() {
  engine::Transform& transform = GetTransform();
  const glm::vec3 low = worldCenter - size / 2.f, high = worldCenter + size / 2.f;
  if (local) {
    transform.SetLocalPosition(glm::clamp(transform.LocalPosition(), low, high));
  } else {
    transform.SetPosition(glm::clamp(transform.Position(), low, high));
  }
  OnPositionCorrect(*this);
}

void KeepInSquareArea::OnFixedStep() {
  if (doOnFixedUpdate) KeepInSquare();
}
void KeepInSquareArea::OnFrame() {
  if (doOnUpdate) KeepInSquare();
}
void KeepInSquareArea::OnLateFrame() {
  if (doOnLateUpdate) KeepInSquare();
}

}  // namespace Inkleaf
