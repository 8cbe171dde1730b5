#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <glm/vec3.hpp>

namespace Inkleaf {

/// Keeps a moving object inside a box.
class KeepInSquareArea : public engine::Component {
 public:
  glm::vec3 worldCenter{0}, size{0};
  bool local = false;  // the box is in the parent's space

  // When the position is checked.
  bool doOnFixedUpdate = true, doOnLateUpdate = true, doOnUpdate = false;

  engine::Event<KeepInSquareArea&> OnPositionCorrect;  // after each check, even if the object wasn't moved

  void KeepInSquare();

  void OnFixedStep() override;
  void OnFrame() override;
  void OnLateFrame() override;
};
ENGINE_DESCRIBE(KeepInSquareArea, (engine::Component),
                (worldCenter, size, local, doOnFixedUpdate, doOnLateUpdate, doOnUpdate, KeepInSquare))

}  // namespace Inkleaf
