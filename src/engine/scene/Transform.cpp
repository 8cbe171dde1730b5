#include "engine/scene/Transform.h"

#include "engine/scene/SceneObject.h"

#include <glm/gtc/matrix_transform.hpp>

#include <cmath>
#include <limits>

namespace engine {

glm::quat RotationFromAngles(glm::vec3 degrees) {
  const glm::vec3 half = glm::radians(degrees) * 0.5f;
  const glm::quat x(std::cos(half.x), std::sin(half.x), 0, 0);
  const glm::quat y(std::cos(half.y), 0, std::sin(half.y), 0);
  const glm::quat z(std::cos(half.z), 0, 0, std::sin(half.z));
  return y * x * z;
}

glm::vec3 AnglesFromRotation(glm::quat q) {
  const glm::mat3 m = glm::mat3_cast(glm::normalize(q));
  // m = Ry * Rx * Rz; GLM's first index is the column.
  const float sinX = glm::clamp(-m[2][1], -1.f, 1.f);
  glm::vec3 radians;
  radians.x = std::asin(sinX);
  if (std::abs(sinX) < 0.99999f) {
    radians.y = std::atan2(m[2][0], m[2][2]);
    radians.z = std::atan2(m[0][1], m[1][1]);
  } else {
    radians.y = std::atan2(-m[0][2], m[0][0]);
    radians.z = 0;
  }
  glm::vec3 degrees = glm::degrees(radians);
  for (int i = 0; i < 3; ++i) {
    if (degrees[i] < 0) degrees[i] += 360;
    // An angle of -0.00001 degrees must not be returned as 360.
    if (degrees[i] > 359.9999f) degrees[i] = 0;
  }
  return degrees;
}

const Transform* Transform::Parent() const {
  const SceneObject* parent = object.Parent();
  return parent ? &parent->transform : nullptr;
}

void Transform::Changed() {
  if (dirty) return;  // then everything below is dirty too
  dirty = true;
  for (SceneObject* child : object.Children()) child->transform.Changed();
}

const glm::mat4& Transform::Matrix() const {
  if (!dirty) return matrix;
  const glm::mat3 turned = glm::mat3_cast(rotation);
  glm::mat4 local(glm::vec4(turned[0] * scale.x, 0), glm::vec4(turned[1] * scale.y, 0),
                  glm::vec4(turned[2] * scale.z, 0), glm::vec4(position, 1));
  const Transform* parent = Parent();
  matrix = parent ? parent->Matrix() * local : local;
  dirty = false;
  ++version;
  return matrix;
}

glm::vec3 Transform::LocalAngles() const { return AnglesFromRotation(rotation); }

void Transform::SetLocalPosition(glm::vec3 value) {
  if (value == position) return;
  position = value;
  Changed();
}
void Transform::SetLocalRotation(glm::quat value) {
  if (value == rotation) return;
  rotation = value;
  Changed();
}
void Transform::SetLocalAngles(glm::vec3 degrees) { SetLocalRotation(RotationFromAngles(degrees)); }
void Transform::SetLocalScale(glm::vec3 value) {
  if (value == scale) return;
  scale = value;
  Changed();
}

glm::quat Transform::Rotation() const {
  const Transform* parent = Parent();
  return parent ? parent->Rotation() * rotation : rotation;
}
glm::vec3 Transform::Angles() const { return AnglesFromRotation(Rotation()); }

glm::vec3 Transform::WorldScale() const {
  const Transform* parent = Parent();
  return parent ? parent->WorldScale() * scale : scale;
}

void Transform::SetPosition(glm::vec3 world) {
  const Transform* parent = Parent();
  SetLocalPosition(parent ? parent->ToLocal(world) : world);
}
void Transform::SetRotation(glm::quat world) {
  const Transform* parent = Parent();
  SetLocalRotation(parent ? glm::inverse(parent->Rotation()) * world : world);
}
void Transform::SetAngles(glm::vec3 worldDegrees) { SetRotation(RotationFromAngles(worldDegrees)); }

glm::vec3 Transform::ToWorld(glm::vec3 localPoint) const { return glm::vec3(Matrix() * glm::vec4(localPoint, 1)); }

glm::vec3 Transform::ToLocal(glm::vec3 worldPoint) const {
  const glm::mat4& m = Matrix();
  if (std::abs(glm::determinant(glm::mat3(m))) > 1e-12f) return glm::vec3(glm::inverse(m) * glm::vec4(worldPoint, 1));
  // If a scale is 0, the matrix has no inverse: convert the other axes, and return finite values.
  const glm::vec3 offset = glm::inverse(Rotation()) * (worldPoint - Position());
  const glm::vec3 size = WorldScale();
  auto part = [](float value, float by) { return std::abs(by) > 1e-6f ? value / by : 0.f; };
  return {part(offset.x, size.x), part(offset.y, size.y), part(offset.z, size.z)};
}

glm::vec2 Transform::InPlane(glm::vec2 worldPoint) const {
  const glm::mat4& m = Matrix();
  const glm::vec2 x(m[0]), y(m[1]), way = worldPoint - glm::vec2(m[3]);
  const float area = x.x * y.y - x.y * y.x;
  if (area == 0) return glm::vec2(std::numeric_limits<float>::max());
  return glm::vec2(way.x * y.y - way.y * y.x, x.x * way.y - x.y * way.x) / area;
}

}  // namespace engine
