#include "common/motion/ConstantMotion.h"

#include "common/objects/TransformExtensions.h"
#include "engine/base/Random.h"
#include "engine/scene/Time.h"

#include <numbers>

namespace ZMCommon {

void ConstantHover::OnStarted() { hovered = startAtRandomDistance ? -engine::Random::Float(0, timePerHover) : 0; }

void ConstantHover::OnFrame() {
  if (!on || timePerHover <= 0) return;
  hovered += engine::Time::Delta();
  const float before = height;
  height = std::sin(hovered / timePerHover * 2 * std::numbers::pi_v<float>) * hoverDistance;
  // The layout may have moved it meanwhile.
  engine::Transform& place = Object().transform;
  Inkleaf::TransformExtensions::ChangeLocalY(place, place.LocalPosition().y + height - before);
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
