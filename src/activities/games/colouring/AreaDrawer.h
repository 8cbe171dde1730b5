#pragma once

#include "input/ZMTouch.h"
#include "lesson/painting/Painting.h"
#include "lesson/painting/PaintingDrawer.h"

#include <ranges>

namespace Inkleaf {

/// Paints one part of a picture with the touches that an activity hands to it.
class AreaDrawer : public ZM::Painting::PaintingDrawer {
 public:
  engine::Ref<ZM::Painting::Painting> painting;
  int totalPixel = 0;  // how many there are to colour

  /// Whether its part is seen at a pixel of the screen. What is clear doesn't count.
  bool IsDrawingOn(glm::vec2 pixel) const;

 protected:
  /// Takes the painting as its own.
  void Adopt();
  // A finger's stroke, at pixels of the screen.
  void BeginStroke(int fingerId, glm::vec2 pixel);
  void ContinueStroke(int handle, glm::vec2 pixel);
  /// False where the finger had none.
  bool EndStroke(int fingerId, glm::vec2 pixel);
};
ENGINE_DESCRIBE(AreaDrawer, (ZM::Painting::PaintingDrawer), (painting, totalPixel))

/// The last of them that is seen at a pixel, or none.
template <class Area>
engine::Ref<Area> AreaAt(const std::vector<engine::Ref<Area>>& areas, glm::vec2 pixel) {
  for (const engine::Ref<Area>& area : areas | std::views::reverse) {
    if (area->IsDrawingOn(pixel)) return area;
  }
  return {};
}

}  // namespace Inkleaf
