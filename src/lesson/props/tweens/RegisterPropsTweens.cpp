#include "engine/fields/RegisterClass.h"
#include "lesson/props/tweens/AmbientAnimations.h"
#include "lesson/props/tweens/DarkMask.h"
#include "lesson/props/tweens/TweenerDestroyHelper.h"

void RegisterPropsTweens() {
  using namespace ZM::LK::Core;
  engine::RegisterClasses<ZM::LK::Utils::TweenerHolder, DarkMask, WaveAnimation, BreathAnimation, CloudAnimator,
                          TreeAnimator>();
}
