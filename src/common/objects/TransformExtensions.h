#pragma once

#include "common/math/Vector3Extensions.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"

#include <glm/geometric.hpp>
#include <glm/vec2.hpp>

#include <cmath>

/// Functions that change one part of a position, rotation or scale. Those that change the position return the new
/// one.
namespace Inkleaf::TransformExtensions {

using engine::Transform;

namespace detail {
inline glm::vec3 Toward(glm::vec3 from, glm::vec3 to, float atMost) {
  const float distance = glm::distance(from, to);
  return distance <= atMost || distance == 0 ? to : from + (to - from) * (atMost / distance);
}
}  // namespace detail

inline void ResetLocalPosition(Transform& transform) { transform.SetLocalPosition({0, 0, 0}); }
inline void ResetLocalTransformation(Transform& transform) {
  transform.SetLocalPosition({0, 0, 0});
  transform.SetLocalRotation({1, 0, 0, 0});
  transform.SetLocalScale({1, 1, 1});
}
/// The same, but at the middle of the world.
inline void ResetTransformation(Transform& transform) {
  ResetLocalTransformation(transform);
  transform.SetPosition({0, 0, 0});
}

inline glm::vec3 ChangeLocalPosition(Transform& transform, float x, float y, float z) {
  transform.SetLocalPosition({x, y, z});
  return transform.LocalPosition();
}
inline glm::vec3 ChangePosition(Transform& transform, float x, float y, float z) {
  transform.SetPosition({x, y, z});
  return transform.Position();
}

inline glm::vec3 ChangeLocalX(Transform& transform, float x) {
  transform.SetLocalPosition(Vector3Extensions::CopyChangeX(transform.LocalPosition(), x));
  return transform.LocalPosition();
}
inline glm::vec3 ChangeLocalY(Transform& transform, float y) {
  transform.SetLocalPosition(Vector3Extensions::CopyChangeY(transform.LocalPosition(), y));
  return transform.LocalPosition();
}

inline glm::vec3 ChangeX(Transform& transform, float x) {
  transform.SetPosition(Vector3Extensions::CopyChangeX(transform.Position(), x));
  return transform.Position();
}
inline glm::vec3 ChangeY(Transform& transform, float y) {
  transform.SetPosition(Vector3Extensions::CopyChangeY(transform.Position(), y));
  return transform.Position();
}
inline glm::vec3 ChangeZ(Transform& transform, float z) {
  transform.SetPosition(Vector3Extensions::CopyChangeZ(transform.Position(), z));
  return transform.Position();
}
inline glm::vec3 OffsetX(Transform& transform, float by) { return ChangeX(transform, transform.Position().x + by); }
inline glm::vec3 OffsetY(Transform& transform, float by) { return ChangeY(transform, transform.Position().y + by); }
inline glm::vec3 OffsetZ(Transform& transform, float by) { return ChangeZ(transform, transform.Position().z + by); }

inline glm::vec3 ChangeLocalScaleX(Transform& transform, float x) {
  transform.SetLocalScale(Vector3Extensions::CopyChangeX(transform.LocalScale(), x));
  return transform.LocalScale();
}
inline glm::vec3 ChangeLocalScaleY(Transform& transform, float y) {
  transform.SetLocalScale(Vector3Extensions::CopyChangeY(transform.LocalScale(), y));
  return transform.LocalScale();
}
/// Sets the scale in the world, whatever the scale of its parents.
inline void SetLossyScale(Transform& transform, glm::vec3 scale) {
  glm::vec3 world = transform.WorldScale();
  for (int axis = 0; axis < 3; ++axis) {
    if (std::abs(world[axis]) < 1e-5f) world[axis] = 1;
  }
  transform.SetLocalScale(scale * transform.LocalScale() / world);
}

/// Returns whether `transform` is to the left of `compared`.
inline bool IsOnLeftOrRight(const Transform& transform, const Transform& compared) {
  return transform.Position().x < compared.Position().x;
}

/// One step of at most `speed` along its row. Returns the target position.
inline glm::vec3 LocalMoveTowardX(Transform& transform, float x, float speed) {
  const glm::vec3 at = transform.LocalPosition(), goal = Vector3Extensions::CopyChangeX(at, x);
  transform.SetLocalPosition(detail::Toward(at, goal, speed));
  return goal;
}
/// One frame's step at `speed` units per second, at its own depth. Returns the target position.
inline glm::vec3 MoveTowardTarget2D(Transform& transform, glm::vec2 target, float speed) {
  const glm::vec3 at = transform.Position(), goal(target, at.z);
  transform.SetPosition(detail::Toward(at, goal, speed * engine::Time::Delta()));
  return goal;
}

}  // namespace Inkleaf::TransformExtensions
