#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/physics/Contact.h"
#include "engine/scene/Component.h"

#include <glm/vec2.hpp>

namespace engine {

enum class BodyKind {
  Dynamic,    // falls, flies and is pushed
  Kinematic,  // goes its way, whatever it meets
  Static,     // stays where it is
};
ENGINE_DESCRIBE_ENUM(BodyKind, Dynamic, Kinematic, Static)

/// Puts its object under the laws of physics. It has the shape of the colliders on the object and meets only other
/// bodies: a floor needs one too.
class Body2D : public Component {
 public:
  BodyKind kind = BodyKind::Dynamic;
  glm::vec2 velocity{0};      // in units a second
  float angularVelocity = 0;  // in degrees a second, counter-clockwise
  float gravityScale = 1;
  float damping = 0.05f;     // the part of its speed that it loses in a second
  float bounce = 0;          // 1 comes back as fast as it came
  bool letsThrough = false;  // only tells of those that it meets
  bool interpolate = false;  // moves in each frame, not only in fixed steps

  Event<const Contact&> onContact;  // after each fixed step

  void OnEnabled() override;
  void OnDisabled() override;
};
ENGINE_DESCRIBE(Body2D, (Component),
                (kind, velocity, angularVelocity, gravityScale, damping, bounce, letsThrough, interpolate))

}  // namespace engine
