#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <glm/vec2.hpp>

namespace ZM::LK::Core {

/// A rectangle around its object, within which a camera moves. The methods take and return world positions and sizes.
class BoxArea2D : public engine::Component {
 public:
  float width = 20, height = 20;  // in the object's own units

  float Width() const { return width; }
  float Height() const { return height; }
  /// Returns the nearest position at which a rectangle of this size lies inside the area; the middle if it is too
  /// large.
  glm::vec2 GetClampPosition(glm::vec2 position, glm::vec2 size = glm::vec2(0)) const;
  /// Returns the point that a view focuses on. In the middle of the area that is the view's centre; towards the ends it
  /// runs ahead, so that objects at the very edge are focused too.
  glm::vec2 GetClampPosition2(glm::vec2 center, glm::vec2 size, float borderPercent) const;
};
ENGINE_DESCRIBE(BoxArea2D, (engine::Component), (width, height))

}  // namespace ZM::LK::Core
