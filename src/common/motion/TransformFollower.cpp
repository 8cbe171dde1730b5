#include "common/motion/TransformFollower.h"

#include "engine/ui/Rectangle.h"

namespace Inkleaf {
namespace {

glm::vec3 Mixed(glm::vec3 own, glm::vec3 target, bool x, bool y, bool z) {
  return {x ? target.x : own.x, y ? target.y : own.y, z ? target.z : own.z};
}

}  // namespace

void TransformFollower::OnFrame() {
  if (!Target) return;
  engine::Transform &own = Object().transform, &target = Target->transform;
  if (FollowPosition) own.SetPosition(target.Position());
  if (FollowRotation) own.SetRotation(target.Rotation());
  if (FollowScale) own.SetLocalScale(target.LocalScale());
}

void TransformFollowerEX::setAsNormal() {
  PosX = PosY = RotZ = ScaleX = ScaleY = AbsoluteScaleX = true;
  PosZ = RotX = RotY = ScaleZ = false;
}

void TransformFollowerEX::OnFrame() {
  if (!Target) return;
  engine::Transform &own = Object().transform, &target = Target->transform;
  if (PosX || PosY || PosZ) own.SetPosition(Mixed(own.Position(), target.Position(), PosX, PosY, PosZ));
  if (RotX || RotY || RotZ) own.SetAngles(Mixed(own.Angles(), target.Angles(), RotX, RotY, RotZ));
  if (ScaleX || ScaleY || ScaleZ) {
    glm::vec3 scale = target.LocalScale();
    if (AbsoluteScaleX) scale.x = std::abs(scale.x);
    own.SetLocalScale(Mixed(own.LocalScale(), scale, ScaleX, ScaleY, ScaleZ));
  }
}

engine::Camera* PaneFollower::TheCamera() {
  if (!camera) camera = engine::Camera::Main();
  return camera.Get();
}

void PaneFollower::OnFrame() {
  if (!UI || !TheCanvas || !TheCamera()) return;
  const float depth = Object().transform.Position().z;
  const glm::vec2 middle = engine::Rectangle::Of(*UI).WorldBox().Center();  // its position may be an edge
  Object().transform.SetPosition(camera->ToWorld(TheCanvas->ToScreen({middle, 0}), depth));
}

}  // namespace Inkleaf
