#include "engine/fields/RegisterClass.h"
#include "lesson/stage/tweens/AmbientAnimations.h"
#include "lesson/stage/tweens/DarkMask.h"
#include "lesson/stage/tweens/TweenerDestroyHelper.h"

namespace ZM::LK::Core {

void RegisterStageTweens() {
  engine::RegisterClasses<ZM::LK::Utils::TweenerHolder, DarkMask, WaveAnimation, BreathAnimation, CloudAnimator,
                          TreeAnimator>();
}

}  // namespace ZM::LK::Core
