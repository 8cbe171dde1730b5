#pragma once

#include "engine/ui/Surface.h"

namespace Education {

/// An element of the interface that shows nothing and takes touches: "TouchArea" in templates.
using NoGraphicRaycastReceiver = engine::TouchArea;

}  // namespace Education
