#include "engine/fields/RegisterClass.h"
#include "lesson/props/tweens/AmbientAnimations.h"
#include "lesson/props/tweens/DarkMask.h"
#include "lesson/props/tweens/TweenerDestroyHelper.h"

namespace ZM::LK::Core {

void RegisterStageTweens() {
  engine::RegisterClasses<ZM::LK::Utils::TweenerHolder, DarkMask, WaveAnimation, BreathAnimation, CloudAnimator,
                          TreeAnimator>();
}

}  // namespace ZM::LK::Core
