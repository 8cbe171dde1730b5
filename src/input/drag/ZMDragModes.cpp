#include "input/drag/ZMDragModes.h"

#include "common/math/Vector3Extensions.h"
#include "common/math/Vector3Helper.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"

#include <glm/trigonometric.hpp>

namespace Inkleaf {
namespace {

using Vector3Extensions::CopyClampMagnitude;

/// Interpolates linearly between two rotations.
glm::quat Blend(glm::quat from, glm::quat to, float part) {
  if (glm::dot(from, to) < 0) to = -to;
  return glm::normalize(from + (to - from) * glm::clamp(part, 0.f, 1.f));
}

/// The rotation in which an object looks along a direction, with its top up.
glm::quat LookAlong(glm::vec3 direction) {
  const glm::vec3 right = glm::cross(glm::vec3(0, 1, 0), direction);
  if (glm::length(right) < 1e-5f) return {1, 0, 0, 0};
  const glm::vec3 x = glm::normalize(right), z = glm::normalize(direction);
  return glm::quat_cast(glm::mat3(x, glm::cross(z, x), z));
}

}  // namespace

std::unique_ptr<ZMDragMode> ZMDragMode::Make(ZMDrag& drag, ZMDragModeType type) {
  switch (type) {
    case ZMDragModeType::MovePhysics: return std::make_unique<ZMDragModeMovePhysics>(drag);
    case ZMDragModeType::RotateTransform: return std::make_unique<ZMDragModeRotate>(drag);
    case ZMDragModeType::RotatePhysics: return std::make_unique<ZMDragModeRotatePhysics>(drag);
    case ZMDragModeType::Idle: return std::make_unique<ZMDragModeIdle>(drag);
    case ZMDragModeType::MoveTransform: break;
  }
  return std::make_unique<ZMDragModeMoveTransform>(drag);
}

glm::vec3 ZMDragMode::VelocityTo(glm::vec3 point) const {
  const glm::vec3 way = point - Place().Position();
  const float speed = drag.settings.moveSpeed * ZMDragSettings::constSpeedMultiplier;
  return CopyClampMagnitude(way * speed, 0, glm::length(way) / engine::Time::Delta());
}

glm::vec3 ZMDragMode::AngularVelocityTo(glm::quat rotation, float part) const {
  const glm::quat way = glm::inverse(Place().Rotation()) * rotation;
  glm::vec3 angles = engine::AnglesFromRotation(Blend({1, 0, 0, 0}, way, part));
  for (int i = 0; i < 3; ++i) angles[i] = std::remainder(angles[i], 360.f);
  return glm::radians(angles) / engine::Time::Delta();
}

glm::vec3 ZMDragMode::AngularVelocityToSurface(const ZMDragTarget& target) const {
  return AngularVelocityTo(LookAlong(-target.normal), drag.settings.rotationSpeed);
}

void ZMDragModeMoveTransform::ZMUpdate(const Target& target) {
  const float time = engine::Time::Delta();
  if (!target || time == 0) return;
  Place().SetPosition(Place().Position() + VelocityTo(target->position) * time);
  if (!drag.settings.alignWithSurfaceNormals) return;
  const glm::vec3 turn = glm::degrees(AngularVelocityToSurface(*target)) * time;
  Place().SetRotation(Place().Rotation() * engine::RotationFromAngles(turn));
}

std::optional<glm::quat> ZMDragTurn::Follow(const ZMDrag& drag, const ZMDragMode::Target& target) {
  const std::optional<glm::vec3> last = lastTarget;
  lastTarget = target ? std::optional(target->position) : std::nullopt;
  if (!last || !target) return std::nullopt;
  const engine::Transform& place = drag.GetTransform();
  const glm::vec3 middle = place.Position();
  const float angle = Vector3Helper::GetAngleInPlane(*last - middle, target->position - middle, target->normal);
  if (!rotation) rotation = place.Rotation();
  rotation =
      *rotation * engine::RotationFromAngles(glm::normalize(target->normal) * angle * drag.settings.rotationSpeed);
  return rotation;
}

void ZMDragModeRotate::ZMUpdate(const Target& target) {
  const auto goal = turn.Follow(drag, target);
  const float part = drag.settings.moveSpeed * engine::Time::Delta() * ZMDragSettings::constSpeedMultiplier;
  if (goal) Place().SetRotation(Blend(Place().Rotation(), *goal, part));
}

ZMDragModePhysics::ZMDragModePhysics(ZMDrag& of) : ZMDragMode(of) { Solid()->interpolate = true; }

engine::Body2D* ZMDragModePhysics::Solid() const { return drag.Object().Get<engine::Body2D>(); }

void ZMDragModePhysics::StartDragging() {
  if (engine::Body2D* body = Solid()) gravityBefore = std::exchange(body->gravityScale, 0);
}

void ZMDragModePhysics::StopDragging() {
  engine::Body2D* body = Solid();
  if (!body) return;
  body->velocity = CopyClampMagnitude(body->velocity, 0, drag.settings.maxReleaseSpeed);
  body->angularVelocity = glm::clamp(body->angularVelocity, 0.f, drag.settings.maxReleaseAngularSpeed);
  body->gravityScale = gravityBefore;
}

void ZMDragModeMovePhysics::ZMFixedUpdate(const Target& target) {
  engine::Body2D* body = Solid();
  if (!body || !target) return;
  body->velocity = VelocityTo(target->position);
  if (drag.settings.alignWithSurfaceNormals) body->angularVelocity = AngularVelocityToSurface(*target).z;
}

void ZMDragModeRotatePhysics::ZMFixedUpdate(const Target& target) {
  engine::Body2D* body = Solid();
  if (const auto goal = turn.Follow(drag, target); goal && body)
    body->angularVelocity = AngularVelocityTo(*goal, drag.settings.moveSpeed).z;
}

void ZMDragModeRotatePhysics::StopDragging() {
  ZMDragModePhysics::StopDragging();
  turn = {};
}

}  // namespace Inkleaf
