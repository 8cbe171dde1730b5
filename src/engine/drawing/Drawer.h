#pragma once

#include "engine/drawing/FramePlan.h"

#include <optional>
#include <span>
#include <vector>

namespace engine {

/// Carries out the plans of a Renderer, and holds the pixels that they need: the graphics card, or the processor.
class Drawer {
 public:
  struct Screen {
    glm::ivec2 size{0};
    std::optional<glm::ivec2> inset;  // its lower left corner in a window that is larger
  };
  static constexpr Color kMargin{0.17f, 0.23f, 0.26f, 1};  // around an inset screen

  virtual ~Drawer() = default;

  /// `parts` of the screen begin black. `pages` are as large as the plan needs them.
  virtual void Draw(const FramePlan& plan, std::span<const std::shared_ptr<const RenderTarget>, 2> pages,
                    const Screen& screen, std::span<const PixelBox> parts) = 0;
  /// Takes what was written into it. Draw does that by itself.
  virtual void Upload(const std::shared_ptr<const Texture>& texture) = 0;
  /// Lets go of the pixels of textures that no longer exist.
  virtual void ReleaseDead() = 0;
  /// Four bytes a pixel, multiplied by their alpha.
  virtual std::vector<std::uint8_t> Read(const Screen& screen) = 0;
  virtual std::vector<std::uint8_t> Read(const std::shared_ptr<const RenderTarget>& target) = 0;
};

}  // namespace engine
