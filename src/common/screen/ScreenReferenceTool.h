#pragma once

#include "engine/base/Box.h"
#include "engine/base/Color.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

namespace Inkleaf {

/// Holds the part of a drawing that a screen shows, so that authors can bring it to the screen's size.
class ScreenReferenceTool : public engine::Component {
 public:
  engine::Color gizmosColor{1, 0, 1, 1};
  glm::vec2 corner{-5.5f, -2.5f}, size{11, 5};

  engine::Box ScreenReference() const { return engine::Box::At(corner, size); }

  /// Makes the rectangle ten units high, with its middle where the object was.
  void ResetView();
  /// Lays the picture over all others, half seen through.
  void SetAsMask();
};
ENGINE_DESCRIBE(ScreenReferenceTool, (engine::Component), (gizmosColor, corner, size, ResetView, SetAsMask))

}  // namespace Inkleaf
