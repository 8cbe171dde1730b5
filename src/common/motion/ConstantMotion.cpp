#include "common/motion/ConstantMotion.h"

#include "common/objects/TransformExtensions.h"
#include "engine/base/Random.h"
#include "engine/scene/Time.h"
#include "engine/ui/Rectangle.h"

#include <numbers>

namespace ZMCommon {

void ConstantHover::OnStarted() {
  hovered = startAtRandomDistance ? -engine::Random::Float(0, timePerHover) : 0;
  origY = Object().transform.LocalPosition().y;
}

void ConstantHover::OnFrame() {
  if (!on || timePerHover <= 0) return;
  hovered += engine::Time::Delta();
  engine::Transform& place = Object().transform;
  if (Object().Get<engine::Rectangle>()) origY = place.LocalPosition().y - height;  // the layout may have moved it
  height = std::sin(hovered / timePerHover * 2 * std::numbers::pi_v<float>) * hoverDistance;
  Inkleaf::TransformExtensions::ChangeLocalY(place, origY + height);
}

void ConstantRotate::OnFrame() {
  if (!on) return;
  increase = speed * engine::Time::Delta();
  glm::vec3 angles(0);
  angles[static_cast<int>(axis)] = increase;
  engine::Transform& transform = Object().transform;
  transform.SetLocalRotation(transform.LocalRotation() * engine::RotationFromAngles(angles));
}

}  // namespace ZMCommon
