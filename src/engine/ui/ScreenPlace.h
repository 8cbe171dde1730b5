#pragma once

#include "engine/base/Box.h"

#include <glm/vec3.hpp>

#include <optional>

namespace engine {

class SceneObject;

/// Where things of the world and of the interface are on the screen, in pixels with y up.
struct ScreenPlace {
  /// Of a point in an object's world. None where no camera shows the object.
  static std::optional<glm::vec2> Of(const SceneObject& object, glm::vec3 point);
  /// What can be seen of an object and all below it, on the screen or beside it; empty where nothing can.
  static Box Around(const SceneObject& object);
};

}  // namespace engine
