#pragma once

#include "common/effects/EffectPlayer.h"
#include "lesson/stage/covers/Transition.h"

namespace ZM::LK::Core {

/// A rainbow swings over the stage, around a point below it.
class RainbowTransition : public Transition {
 public:
  engine::Ref<engine::SceneObject> rainbowTransform;
  float rainbowSpeed = 1;  // seconds of each swing
  engine::Ref<Inkleaf::EffectPlayer> rainbowEffect;
  glm::vec3 leftAngle{0, 0, 250}, centralAngle{0, 0, 108}, rightAngle{0, 0, -40};

  static RainbowTransition* Instance();
  void ResetRainbow();
  void SetRainbowAngle(glm::vec3 angle);
  void PlayEffect();

 private:
  engine::Routine Cover(int) override;
  engine::Routine Uncover() override { return Swing(centralAngle, rightAngle); }
  void Rest() override { ResetRainbow(); }
  engine::Routine Whole(engine::Callback<> callback, int viewIndex) override;
  engine::Routine Swing(glm::vec3 from, glm::vec3 to);

  bool eased = false;  // StartTransition eases the swings
};
ENGINE_DESCRIBE(RainbowTransition, (Transition),
                (rainbowTransform, rainbowSpeed, rainbowEffect, leftAngle, centralAngle, rightAngle))

}  // namespace ZM::LK::Core
