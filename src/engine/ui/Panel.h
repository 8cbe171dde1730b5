#pragma once

#include "engine/drawing/Mesh.h"
#include "engine/ui/Surface.h"

#include <memory>

namespace engine {

/// How a panel looks. A panel with a `side` looks like a raised tile that can be pressed.
struct PanelLook {
  Color color;  // of its face
  Color line{0, 0, 0, 0};
  float lineWidth = 0;
  float radius = 24;  // of its corners; at most half of the shorter side
  float side = 0;     // the height of a raised tile
  Color sideColor{0, 0, 0, 1};

  friend bool operator==(const PanelLook&, const PanelLook&) = default;
};

/// A box with round corners and a border, for cards, buttons and bars.
class Panel : public Surface, public PanelLook {
 public:
  /// How far a raised tile is pressed down, from 0 to 1.
  float Pressed() const { return pressed; }
  void SetPressed(float amount) { pressed = amount; }

  void Draw(DrawList& list, const Place& place) const override;

 private:
  float pressed = 0;
  mutable PanelLook madeLike;
  mutable Box madeFor;
  mutable float madePressed = 0;
  mutable std::shared_ptr<const Mesh> mesh;
};
ENGINE_DESCRIBE(PanelLook, (), (color, line, lineWidth, radius, side, sideColor))
ENGINE_DESCRIBE(Panel, (Surface, PanelLook), ())

}  // namespace engine
