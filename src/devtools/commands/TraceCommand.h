#pragma once

#include "engine/base/Ref.h"
#include "engine/routine/Routine.h"

namespace ZM::LK::SVGCharacter {

class TracedStroke;

enum class Hand {
  Steady,
  Shaky,
  Straying,   // leaves the stroke halfway
  Backwards,  // from its end to its middle
};

/// Plays a finger on the screen that goes along a stroke from where its ink ends, corner by corner.
engine::Routine Trace(engine::Ref<TracedStroke> stroke, Hand hand);

}  // namespace ZM::LK::SVGCharacter
