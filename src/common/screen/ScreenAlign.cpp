#include "common/screen/ScreenAlign.h"

#include <glm/geometric.hpp>

namespace Inkleaf {

void ScreenAlign::Align() {
  const engine::Camera& camera = *cameraToAlignTo;
  engine::Transform& place = GetTransform();
  const engine::Box screen = camera.Viewport();
  const glm::vec3 along = camera.GetTransform().Right();
  const float left = glm::dot(camera.ToWorld(screen.min), along);
  const float right = glm::dot(camera.ToWorld({screen.max.x, screen.min.y}), along);
  const float now = glm::dot(place.Position(), along);
  float part = distanceFromLeftEdge;
  if (mode == ScreenAlignMode::RelativeToScreenSizeBased) {
    const float width = camera.size * 2 * oldScreenWidth / oldScreenHeight;
    part = (now - (left + right - width) / 2) / width;
  }
  place.SetPosition(place.Position() + along * (left + (right - left) * part - now));
}

}  // namespace Inkleaf
