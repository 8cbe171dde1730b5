#include "common/motion/AnimationHelper.h"

#include <algorithm>

namespace ZMCommon {

using engine::AnimationState;
using engine::Animator;

namespace {

/// Plays the first state if none is playing.
void Begin(Animator& animation) {
  if (animation.Current().empty() && !animation.states.empty()) animation.Play(animation.states.front().Name(), 0);
}

/// Converts seconds to a part of the current clip's length.
float Part(const Animator& animation, float time) {
  const auto state = std::ranges::find(animation.states, animation.Current(), &AnimationState::Name);
  const float length = state != animation.states.end() && state->clip ? state->clip->Length() : 0;
  return length > 0 ? time / length : 1;
}

}  // namespace

void AnimationHelper::SetPlaySpeed(Animator& animation, float speed) {
  for (AnimationState& state : animation.states) state.speed = speed;
}

void AnimationHelper::SetPlaySpeed(Animator& animation, float speed, std::string_view animationName,
                                   bool notAnimationName) {
  for (AnimationState& state : animation.states) {
    if ((state.Name() == animationName) != notAnimationName) state.speed = speed;
  }
}

void AnimationHelper::SetToTime(Animator& animation, float time) {
  Begin(animation);
  SetToPercentage(animation, Part(animation, time));
}

void AnimationHelper::SetToPercentage(Animator& animation, float percentage) {
  Begin(animation);
  animation.SetNormalizedTime(percentage);
  animation.speed = 0;
}

void AnimationHelper::SetToTimeAndPlay(Animator& animation, float time) {
  Begin(animation);
  SetToPercentageAndPlay(animation, Part(animation, time));
}

void AnimationHelper::SetToPercentageAndPlay(Animator& animation, float percentage, float speed) {
  Begin(animation);
  SetPlaySpeed(animation, speed);
  animation.speed = 1;
  animation.SetNormalizedTime(percentage);
}

}  // namespace ZMCommon
