#pragma once

#include "engine/tween/Tween.h"
#include "lesson/chains/FinishListener.h"

#include <glm/gtc/quaternion.hpp>

namespace ZM::LK::Lesson {

/// Lets an object swing and come to rest, for instance after a tap.
class BounceBehaviour : public Core::InteractBehaviourTrigger {
 public:
  enum class Type { Pulse, Shake_Horizontal, Shake_Vertical, Wave };

  engine::Ref<engine::SceneObject> controlledTransform;  // default: its own object
  Type bounceType = Type::Pulse;
  float bounce = 0.3f;   // the size of the first swing
  float damping = 0.5f;  // the share that each swing keeps of the previous one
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
