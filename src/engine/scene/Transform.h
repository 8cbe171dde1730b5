#pragma once

#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec3.hpp>

namespace engine {

class SceneObject;

/// The position, rotation and scale of an object. Every SceneObject has one: `object.transform`.
/// x goes right, y up, and a greater z is further away. Angles are Euler angles in degrees, applied about z, then x,
/// then y, and read back from 0 to 360.
class Transform {
 public:
  glm::vec3 LocalPosition() const { return position; }
  glm::quat LocalRotation() const { return rotation; }
  glm::vec3 LocalAngles() const;
  glm::vec3 LocalScale() const { return scale; }
  void SetLocalPosition(glm::vec3 value);
  void SetLocalRotation(glm::quat value);
  void SetLocalAngles(glm::vec3 degrees);
  void SetLocalScale(glm::vec3 value);

  glm::vec3 Position() const { return glm::vec3(Matrix()[3]); }
  glm::quat Rotation() const;
  glm::vec3 Angles() const;
  /// The scale combined with that of all parents. Only exact if no rotated child has an unevenly scaled parent.
  glm::vec3 WorldScale() const;
  void SetPosition(glm::vec3 world);
  void SetRotation(glm::quat world);
  void SetAngles(glm::vec3 worldDegrees);

  /// Converts between the object's own space and the world's.
  const glm::mat4& Matrix() const;
  glm::vec3 ToWorld(glm::vec3 localPoint) const;
  glm::vec3 ToLocal(glm::vec3 worldPoint) const;
  /// Projects a point of the flat world onto the object's own plane. Much cheaper than ToLocal. The result is far
  /// away if the object is scaled to zero.
  glm::vec2 InPlane(glm::vec2 worldPoint) const;
  glm::vec3 Right() const { return Rotation() * glm::vec3(1, 0, 0); }
  glm::vec3 Up() const { return Rotation() * glm::vec3(0, 1, 0); }
  glm::vec3 Forward() const { return Rotation() * glm::vec3(0, 0, 1); }

  /// Increases with every change of the position in the world, the object's own or a parent's.
  std::uint32_t Version() const {
    Matrix();
    return version;
  }

 private:
  friend class SceneObject;
  friend class TreeBuilder;

  explicit Transform(SceneObject& of) : object(of) {}
  Transform(const Transform&) = delete;

  const Transform* Parent() const;
  void Changed();

  SceneObject& object;
  glm::vec3 position{0};
  glm::vec3 scale{1};
  glm::quat rotation{1, 0, 0, 0};
  mutable glm::mat4 matrix{1};
  mutable std::uint32_t version = 0;
  mutable bool dirty = true;
};

glm::quat RotationFromAngles(glm::vec3 degrees);
glm::vec3 AnglesFromRotation(glm::quat rotation);

}  // namespace engine
