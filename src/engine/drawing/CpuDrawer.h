#pragma once

#include "engine/drawing/CpuTextures.h"
#include "engine/drawing/Drawer.h"

namespace engine {

class Window;

/// Draws without a graphics card. The picture stays in main memory from frame to frame, so only the parts that have
/// changed are drawn and copied to the window.
class CpuDrawer : public Drawer {
 public:
  explicit CpuDrawer(Window& window) : window(window) {}

  void Draw(const FramePlan& plan, std::span<const std::shared_ptr<const RenderTarget>, 2> pages, const Screen& screen,
            std::span<const PixelBox> parts) override;
  void Upload(const std::shared_ptr<const Texture>& texture) override { textures.Upload(texture); }
  void ReleaseDead() override { textures.ReleaseDead(); }
  std::vector<std::uint8_t> Read(const Screen& screen) override;
  std::vector<std::uint8_t> Read(const std::shared_ptr<const RenderTarget>& target) override;

 private:
  Window& window;
  CpuTextures textures;
  Pixmap picture, backdrop;
};

}  // namespace engine
