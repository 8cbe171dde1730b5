#include "engine/fields/RegisterClass.h"
#include "lesson/stage/frames/LKSVGFrameAnimationPlayer.h"
#include "lesson/stage/frames/SVGAnimatorTester.h"
#include "lesson/stage/frames/SVGTween.h"

namespace ZM::LK::Core {

void RegisterFrames() {
  engine::RegisterClasses<SVGFramesClip, SVGAnimator, SVGImageAnimator, SVGAnimatorRandom, SVGAnimatorTester,
                          LKSVGFrameAnimationPlayer, SVGTween>();
}

}  // namespace ZM::LK::Core
