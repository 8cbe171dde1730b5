#include "lesson/stage/covers/RainbowTransition.h"

#include "engine/scene/World.h"
#include "engine/tween/Tween.h"

using namespace engine;

namespace ZM::LK::Core {

RainbowTransition* RainbowTransition::Instance() { return World::Get().Find<RainbowTransition>(); }

void RainbowTransition::ResetRainbow() {
  Tween::KillAll(*this);
  eased = false;
  if (rainbowEffect) rainbowEffect->Object().SetActive(false);
  SetRainbowAngle(leftAngle);
}

void RainbowTransition::SetRainbowAngle(glm::vec3 angle) { rainbowTransform->transform.SetLocalAngles(angle); }

void RainbowTransition::PlayEffect() {
  if (rainbowEffect) rainbowEffect->Object().SetActive(true);
}

Routine RainbowTransition::Cover(int) {
  PlayEffect();
  return Swing(leftAngle, centralAngle);
}

Routine RainbowTransition::Swing(glm::vec3 from, glm::vec3 to) {
  co_await Tween::Value(this, from, to, rainbowSpeed, &RainbowTransition::SetRainbowAngle)
      .Ease(eased ? Ease::OutQuad : Ease::Linear);
}

Routine RainbowTransition::Whole(Callback<> callback, int viewIndex) {
  eased = true;
  return Transition::Whole(std::move(callback), viewIndex);
}

}  // namespace ZM::LK::Core
