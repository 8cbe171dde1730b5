#pragma once

#include "engine/animation/Animator.h"

namespace ZMCommon {

/// Changes the speed and position of an Animator, or stops it in its current pose.
struct AnimationHelper {
  /// All states, those with this name, or all but these.
  static void SetPlaySpeed(engine::Animator& animation, float speed);
  static void SetPlaySpeed(engine::Animator& animation, float speed, std::string_view animationName,
                           bool notAnimationName = false);

  // Seconds, or lengths of the clip.
  static void SetToTime(engine::Animator& animation, float time);
  static void SetToPercentage(engine::Animator& animation, float percentage);
  static void SetToEnd(engine::Animator& animation) { SetToPercentage(animation, 1); }
  static void SetToTimeAndPlay(engine::Animator& animation, float time);
  static void SetToPercentageAndPlay(engine::Animator& animation, float percentage, float speed = 1);
};

}  // namespace ZMCommon
