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
  float leastWidth = 0;  // it shows so much from side to side on narrow screens too, and then more above and below
  float depth = 0;       // greater ones are drawn over others
  std::vector<std::string> layers;  // of the objects that it shows; none means all
  std::optional<Color> background;  // without one it draws over what is there
  glm::vec2 viewportCorner{0};      // of the screen, from 0 to 1
  glm::vec2 viewportSize{1};
  bool main = false;
  std::shared_ptr<const RenderTarget> target;  // instead of the screen

  /// The camera that shows the lesson: the first one marked `main`, else the one that draws first.
  static Camera* Main();

  /// Between pixels of the screen (y up) and the world's plane at a depth.
  glm::vec2 ToScreen(glm::vec3 world) const;
  glm::vec3 ToWorld(glm::vec2 pixel, float z = 0) const;
  /// What it sees of the world.
  Box View() const;
  /// From its middle to the right and up, in units.
  glm::vec2 HalfView() const;
  /// Where it is shown, in pixels.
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
