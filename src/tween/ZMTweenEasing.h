#pragma once

#include "engine/fields/Describe.h"

namespace ZM::Base {

/// How a motion speeds up and slows down. In starts slowly, Out ends slowly.
BOOST_DEFINE_ENUM_CLASS(ZMTweenEaseType, LinearNone, LinearEaseIn, LinearEaseOut, LinearEaseInOut, BounceIn, BounceOut,
                        BounceInOut, BackIn, BackOut, BackInOut, CircularIn, CircularOut, CircularInOut, CubicIn,
                        CubicOut, CubicInOut, ElasticIn, ElasticOut, ElasticInOut, ExpoIn, ExpoOut, ExpoInOut, QuadIn,
                        QuadOut, QuadInOut, QuartIn, QuartOut, QuartInOut, QuintIn, QuintOut, QuintInOut, SineIn,
                        SineOut, SineInOut, StrongIn, StrongOut, StrongInOut)

struct ZMTweenEasing {
  /// Returns the value at `time` of a motion that starts at `start` and changes by `change` within `duration`.
  static float GetEasingFactor(ZMTweenEaseType easeType, float time, float start, float change, float duration);
};

}  // namespace ZM::Base
