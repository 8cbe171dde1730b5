#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/physics/Contact.h"
#include "engine/scene/Component.h"

#include <glm/vec2.hpp>

namespace engine {

enum class BodyKind {
  Dynamic,    // falls, flies and is pushed
  Kinematic,  // moves with its velocity, and isn't pushed by others
  Static,     // stays where it is
};
ENGINE_DESCRIBE_ENUM(BodyKind, Dynamic, Kinematic, Static)

/// Moves its object by the laws of physics. It has the shape that the enabled colliders on the object have at each
/// step, and meets only other bodies: a floor needs one too. A disabled body stays where it is and has no contacts.
class Body2D : public Component {
 public:
  BodyKind kind = BodyKind::Dynamic;
  glm::vec2 velocity{0};      // in units a second
  float angularVelocity = 0;  // in degrees a second, counter-clockwise
  float mass = 1;             // independent of its size
  float gravityScale = 1;
  float damping = 0.05f;     // the part of its speed that it loses per second
  float bounce = 0;          // 1 bounces back at full speed
  bool letsThrough = false;  // reports contacts, but doesn't stop other bodies
  bool interpolate = false;  // moves in each frame, not only in fixed steps

  Event<const Contact&> onContact;  // after each fixed step

  /// Pushes the body during the next fixed step. For a lasting force, call it in each step.
  void AddForce(glm::vec2 push) { force += push; }

  void OnEnabled() override;
  void OnDisabled() override;

 private:
  friend class Physics;
  glm::vec2 force{0};
};
ENGINE_DESCRIBE(Body2D, (Component),
                (kind, velocity, angularVelocity, mass, gravityScale, damping, bounce, letsThrough, interpolate))

}  // namespace engine
