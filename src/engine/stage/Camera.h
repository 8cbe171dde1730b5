#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "engine/stage/Stage.h"

#include <glm/vec2.hpp>

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {

/// Looks along z at the flat world. What it sees is `size` units high above its middle and as much below.
class Camera : public Component, public StagePass {
 public:
  float size = 3.6f;
  float leastWidth = 0;             // the visible width on narrow screens; they then show more above and below
  float depth = 0;                  // cameras with a greater depth are drawn over others
  std::vector<std::string> layers;  // the layers that it shows; empty: all
  std::optional<Color> background;  // if empty, it draws over the existing picture
  glm::vec2 viewportCorner{0};      // lower left corner, as a part of the screen from 0 to 1
  glm::vec2 viewportSize{1};
  bool main = false;
  std::shared_ptr<const RenderTarget> target;  // instead of the screen

  /// The camera that shows the lesson: the first one marked `main`, else the one that draws first.
  static Camera* Main();

  /// Converts between screen pixels (y up) and points of the world; `z` is the depth of the wanted point.
  glm::vec2 ToScreen(glm::vec3 world) const;
  glm::vec3 ToWorld(glm::vec2 pixel, float z = 0) const;
  /// The visible part of the world.
  Box View() const;
  /// Half of the visible width and height, in units.
  glm::vec2 HalfView() const;
  /// The part of the screen that it draws to, in pixels.
  Box Viewport() const;
  unsigned LayerMask() const;
  glm::mat4 ViewProjection() const;

  void OnEnabled() override;
  void OnDisabled() override;
  float PassDepth() const override { return depth; }
  void DrawPass(DrawList& list, const StageOrder& world) const override;
};
ENGINE_DESCRIBE(Camera, (Component), (size, leastWidth, depth, layers, background, viewportCorner, viewportSize, main))

}  // namespace engine
