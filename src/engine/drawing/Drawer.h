#pragma once

#include "engine/drawing/FramePlan.h"

#include <optional>
#include <span>
#include <vector>

namespace engine {

/// Draws the FramePlan of a Renderer, and stores the pixels of textures for it. There is one for OpenGL (GpuDrawer) and
/// one that needs no graphics card (CpuDrawer).
class Drawer {
 public:
  struct Screen {
    glm::ivec2 size{0};
    std::optional<glm::ivec2> inset;  // its lower left corner in the window, if that is larger
  };
  static constexpr Color kMargin{0.17f, 0.23f, 0.26f, 1};  // around an inset screen

  virtual ~Drawer() = default;

  /// Redraws `parts` of the screen, starting with black. `pages` are the two textures on which the plan draws masks.
  virtual void Draw(const FramePlan& plan, std::span<const std::shared_ptr<const RenderTarget>, 2> pages,
                    const Screen& screen, std::span<const PixelBox> parts) = 0;
  /// Copies new pixels of a texture to where it is drawn from. Draw does this by itself.
  virtual void Upload(const std::shared_ptr<const Texture>& texture) = 0;
  /// Frees the copies of textures that no longer exist.
  virtual void ReleaseDead() = 0;
  /// RGBA with premultiplied alpha, from the bottom row up.
  virtual std::vector<std::uint8_t> Read(const Screen& screen) = 0;
  virtual std::vector<std::uint8_t> Read(const std::shared_ptr<const RenderTarget>& target) = 0;
};

}  // namespace engine
