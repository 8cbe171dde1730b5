#pragma once

#include "input/drag/ZMDragAreaController2D.h"

namespace Inkleaf {

/// An area that draws in what is dragged beside it: a finger that is only over the plane moves the object along the
/// edge of the nearest collider.
struct ZMDragAreaController3D : ZMDragAreaController2D {
  std::optional<ZMDragTarget> Raycast(glm::vec3 point) const override;
};
ENGINE_DESCRIBE(ZMDragAreaController3D, (ZMDragAreaController2D), ())

}  // namespace Inkleaf
