#pragma once

#include "engine/tween/Tween.h"
#include "lesson/chains/FinishListener.h"

#include <glm/gtc/quaternion.hpp>

namespace ZM::LK::Lesson {

/// Swings an object and lets it come to rest: when a child has tapped it, say.
class BounceBehaviour : public Core::InteractBehaviourTrigger {
 public:
  enum class Type { Pulse, Shake_Horizontal, Shake_Vertical, Wave };

  engine::Ref<engine::SceneObject> controlledTransform;  // left out, its own object
  Type bounceType = Type::Pulse;
  float bounce = 0.3f;   // how far
  float damping = 0.5f;  // what each swing keeps of the one before
  int bounceCount = 3;
  float duration = 0.7f;

  void DoInitialize() override;
  void DoMyInteractLogic() override;
  void KillSequence() { mySequence.Kill(); }

 private:
  struct {
    glm::vec3 position{0}, angles{0}, scale{1};
  } originalInfo;
  bool recorded = false;
  engine::Tween mySequence;
};
ENGINE_DESCRIBE_ENUM(BounceBehaviour::Type, Pulse, Shake_Horizontal, Shake_Vertical, Wave)
ENGINE_DESCRIBE(BounceBehaviour, (Core::InteractBehaviourTrigger),
                (controlledTransform, bounceType, bounce, damping, bounceCount, duration, KillSequence))

}  // namespace ZM::LK::Lesson
