#pragma once

#include "engine/drawing/Drawer.h"
#include "engine/drawing/GpuProgram.h"
#include "engine/drawing/GpuTextures.h"

#include <array>

namespace engine {

/// Draws with the graphics card, in the drawing context of the calling thread.
class GpuDrawer : public Drawer {
 public:
  GpuDrawer();
  ~GpuDrawer() override;

  void Draw(const FramePlan& plan, std::span<const std::shared_ptr<const RenderTarget>, 2> pages, const Screen& screen,
            std::span<const PixelBox> parts) override;
  void Upload(const std::shared_ptr<const Texture>& texture) override { textures.Upload(texture); }
  void ReleaseDead() override { textures.ReleaseDead(); }
  std::vector<std::uint8_t> Read(const Screen& screen) override;
  std::vector<std::uint8_t> Read(const std::shared_ptr<const RenderTarget>& target) override;

 private:
  void Begin(const std::shared_ptr<const RenderTarget>& target, bool page);
  void Apply(const FramePlan& plan, const FramePlan::Call::Look& look);
  void UseProgram(GpuProgram::Kind kind);

  GpuTextures textures;
  std::array<std::optional<GpuProgram>, 4> programs;
  unsigned vertexBuffer = 0, indexBuffer = 0, vertexArray = 0;

  // The state last sent to the graphics card.
  std::optional<FramePlan::Call::Look> current;
  const GpuProgram* program = nullptr;
  glm::ivec2 corner{0};  // the sheet's corner in its target
};

}  // namespace engine
