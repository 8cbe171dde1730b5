#pragma once

#include "engine/fields/Describe.h"

namespace Inkleaf {

/// The transitions with which a task may open.
enum class TransitionType { Default, Rainbow, AirPlane, YellowBrush, Fast };
ENGINE_DESCRIBE_ENUM(TransitionType, Default, Rainbow, AirPlane, YellowBrush, Fast)

}  // namespace Inkleaf
