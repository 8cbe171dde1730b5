#pragma once

#include "engine/animation/Animator.h"

namespace ZMCommon {

/// Changes the speed and position of an Animator, or stops it in its current pose.
struct AnimationHelper {
  /// Sets the speed of all states, of the states with a name, or of all others.
  static void SetPlaySpeed(engine::Animator& animation, float speed);
  static void SetPlaySpeed(engine::Animator& animation, float speed, std::string_view animationName,
                           bool notAnimationName = false);

  // A time is in seconds; a percentage goes from 0 to 1, the end of the clip.
  static void SetToTime(engine::Animator& animation, float time);
  static void SetToPercentage(engine::Animator& animation, float percentage);
  static void SetToEnd(engine::Animator& animation) { SetToPercentage(animation, 1); }
  static void SetToTimeAndPlay(engine::Animator& animation, float time);
  static void SetToPercentageAndPlay(engine::Animator& animation, float percentage, float speed = 1);
};

}  // namespace ZMCommon
