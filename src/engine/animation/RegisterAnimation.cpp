#include "engine/animation/Animator.h"
#include "engine/animation/FlipBook.h"
#include "engine/animation/Spline.h"
#include "engine/animation/Tube.h"
#include "engine/animation/TweenAnimation.h"
#include "engine/drawing/PictureAsset.h"
#include "engine/fields/RegisterClass.h"

void RegisterAnimation() {
  using namespace engine;
  RegisterClasses<AnimationClip, Animator, FlipBook, Spline, SplineFollower, Tube, TweenAnimation>();
}
