#include "engine/fields/RegisterClass.h"
#include "lesson/props/frames/LKSVGFrameAnimationPlayer.h"
#include "lesson/props/frames/SVGAnimatorBase.h"
#include "lesson/props/frames/SVGTween.h"

void RegisterFrames() {
  using namespace ZM::LK::Core;
  engine::RegisterClasses<SVGFramesClip, SVGAnimator, SVGImageAnimator, SVGAnimatorRandom, LKSVGFrameAnimationPlayer,
                          SVGTween>();
}
