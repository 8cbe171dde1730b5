#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <glm/vec3.hpp>

namespace Inkleaf {

/// A rectangle around its object, on which things can be dragged.
class ZMPlane : public engine::Component {
 public:
  float width = 20;
  float height = 20;

  /// Of the side that is seen, so that what is aligned with it isn't mirrored.
  glm::vec3 Normal() const;
  /// Where one who looks along z from a point meets the plane, or the nearest place inside the rectangle.
  glm::vec3 Raycast(glm::vec3 from) const;
};
ENGINE_DESCRIBE(ZMPlane, (engine::Component), (width, height))

}  // namespace Inkleaf
