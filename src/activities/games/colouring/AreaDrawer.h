#pragma once

#include "input/ZMTouch.h"
#include "lesson/painting/Painting.h"
#include "lesson/painting/PaintingDrawer.h"
#include "lesson/stage/hints/NextMove.h"

#include <functional>
#include <ranges>

namespace Inkleaf {

/// Paints one part of a picture with the touches that an activity passes to it.
class AreaDrawer : public ZM::Painting::PaintingDrawer {
 public:
  engine::Ref<ZM::Painting::Painting> painting;
  int totalPixel = 0;  // the number of pixels to colour; default: all that are visible

  /// Whether its part is visible at a pixel of the screen. Transparent places don't count.
  bool IsDrawingOn(glm::vec2 pixel) const { return ColorAt(pixel).has_value(); }
  bool IsWhiteAt(glm::vec2 pixel) const;

 protected:
  /// The color at a pixel of the screen, if its part is there.
  std::optional<engine::Color> ColorAt(glm::vec2 pixel) const;
  /// Makes this the painting's only drawer, and initialises the painting.
  void Adopt();
  // A finger's stroke, at pixels of the screen.
  void BeginStroke(int fingerId, glm::vec2 pixel);
  void ContinueStroke(int handle, glm::vec2 pixel);
  /// Returns false if the finger had no stroke.
  bool EndStroke(int fingerId, glm::vec2 pixel);
};
ENGINE_DESCRIBE(AreaDrawer, (ZM::Painting::PaintingDrawer), (painting, totalPixel))

/// Returns a move of the finger across the middle of what is still white; null if nothing is white. `isOn` tells
/// whether a pixel of the screen belongs to the part, and to none above it.
std::optional<ZM::LK::Core::NextMove> NextRub(const AreaDrawer& part, int done,
                                              const std::function<bool(glm::vec2)>& isOn);

/// Returns the topmost area that is visible at a pixel; null if there is none.
template <class Area>
engine::Ref<Area> AreaAt(const std::vector<engine::Ref<Area>>& areas, glm::vec2 pixel) {
  for (const engine::Ref<Area>& area : areas | std::views::reverse) {
    if (area->IsDrawingOn(pixel)) return area;
  }
  return {};
}

}  // namespace Inkleaf
