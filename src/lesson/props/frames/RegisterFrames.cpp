#include "engine/fields/RegisterClass.h"
#include "lesson/props/frames/LKSVGFrameAnimationPlayer.h"
#include "lesson/props/frames/SVGAnimatorTester.h"
#include "lesson/props/frames/SVGTween.h"

namespace ZM::LK::Core {

void RegisterFrames() {
  engine::RegisterClasses<SVGFramesClip, SVGAnimator, SVGImageAnimator, SVGAnimatorRandom, SVGAnimatorTester,
                          LKSVGFrameAnimationPlayer, SVGTween>();
}

}  // namespace ZM::LK::Core
