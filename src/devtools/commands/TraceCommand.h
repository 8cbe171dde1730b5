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

/// Simulates a finger that traces a stroke, starting at the end of its ink.
engine::Routine Trace(engine::Ref<TracedStroke> stroke, Hand hand);

}  // namespace ZM::LK::SVGCharacter
