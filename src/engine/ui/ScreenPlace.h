#pragma once

#include "engine/base/Box.h"

#include <glm/vec3.hpp>

#include <optional>

namespace engine {

class SceneObject;

/// Calculates where objects of the world and of the interface are on the screen, in pixels with y up.
struct ScreenPlace {
  /// The position of a point in an object's world. Null if no camera shows the object.
  static std::optional<glm::vec2> Of(const SceneObject& object, glm::vec3 point);
  /// The visible area of an object and everything below it, on the screen or beyond it; empty if nothing is visible.
  static Box Around(const SceneObject& object);
};

}  // namespace engine
