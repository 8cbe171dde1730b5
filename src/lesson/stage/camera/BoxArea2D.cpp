/*
 * Limits positions to a rectangle by converting them to its own units and back.
 */
#include "lesson/stage/camera/BoxArea2D.h"

#include "engine/scene/SceneObject.h"

#include <glm/common.hpp>

#include <algorithm>
#include <cmath>

namespace ZM::LK::Core {

glm::vec2 BoxArea2D::GetClampPosition(glm::vec2 position, glm::vec2 size) const {
  const engine::Transform& place = GetTransform();
  // A width of 20 and a view of 8 leave 6 to each side. A view of 24 gives -2, raised to 0: the
  // middle.
  const glm::vec2 room =
      glm::max((glm::vec2(width, height) - size / glm::abs(glm::vec2(place.WorldScale()))) / 2.f, 0.f);
  return place.ToWorld({glm::clamp(place.InPlane(position), -room, room), 0});
}

glm::vec2 BoxArea2D::GetClampPosition2(glm::vec2 center, glm::vec2 size, float borderPercent) const {
  const engine::Transform& place = GetTransform();
  const glm::vec2 local = place.InPlane(center);
  const float view = size.x / std::abs(place.WorldScale().x);
  const float farthest = std::max((width - view) / 2, 0.f);
  const float middleZone = std::max(farthest - view * borderPercent, 0.f);
  const float out = std::min(std::abs(local.x), farthest);
  // With the same sizes and a border of 0.25, the middle zone reaches 4, and 6 becomes 8.
  return place.ToWorld({std::copysign(out + std::max(out - middleZone, 0.f), local.x), local.y, 0});
}

}  // namespace ZM::LK::Core
