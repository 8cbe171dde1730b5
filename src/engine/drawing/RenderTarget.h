#pragma once

#include "engine/drawing/Texture.h"

namespace engine {

/// A texture that is drawn into by passes of a DrawList. Its pixels are stored in the Drawer; Renderer::Read returns
/// them.
class RenderTarget : public Texture {
 public:
  explicit RenderTarget(glm::ivec2 size) : Texture(WithoutBytes{}, size) {}
};

}  // namespace engine
