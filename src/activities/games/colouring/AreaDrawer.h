#pragma once

#include "input/ZMTouch.h"
#include "lesson/painting/Painting.h"
#include "lesson/painting/PaintingDrawer.h"
#include "lesson/stage/hints/NextMove.h"

#include <functional>
#include <ranges>

namespace Inkleaf {

/// Paints one part of a picture with the touches that an activity hands to it.
class AreaDrawer : public ZM::Painting::PaintingDrawer {
 public:
  engine::Ref<ZM::Painting::Painting> painting;
  int totalPixel = 0;  // how many there are to colour

  /// Whether its part is seen at a pixel of the screen. What is clear doesn't count.
  bool IsDrawingOn(glm::vec2 pixel) const { return ColorAt(pixel).has_value(); }
  bool IsWhiteAt(glm::vec2 pixel) const;

 protected:
  /// The color at a pixel of the screen, if its part is there.
  std::optional<engine::Color> ColorAt(glm::vec2 pixel) const;
  /// Takes the painting as its own.
  void Adopt();
  // A finger's stroke, at pixels of the screen.
  void BeginStroke(int fingerId, glm::vec2 pixel);
  void ContinueStroke(int handle, glm::vec2 pixel);
  /// False where the finger had none.
  bool EndStroke(int fingerId, glm::vec2 pixel);
};
ENGINE_DESCRIBE(AreaDrawer, (ZM::Painting::PaintingDrawer), (painting, totalPixel))

/// A finger that rubs across the middle of what is still white; null if nothing is. `isOn` tells whether a pixel of the
/// screen belongs to the part, and to none above it.
std::optional<ZM::LK::Core::NextMove> NextRub(const AreaDrawer& part, int done,
                                              const std::function<bool(glm::vec2)>& isOn);

/// The last of them that is seen at a pixel, or none.
template <class Area>
engine::Ref<Area> AreaAt(const std::vector<engine::Ref<Area>>& areas, glm::vec2 pixel) {
  for (const engine::Ref<Area>& area : areas | std::views::reverse) {
    if (area->IsDrawingOn(pixel)) return area;
  }
  return {};
}

}  // namespace Inkleaf
