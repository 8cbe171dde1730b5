#pragma once

#include "engine/drawing/Texture.h"
#include "lesson/painting/Pixel.h"

#include <memory>
#include <vector>

namespace ZM::Painting::Utils {

/// A number for a stroke that none had before.
int GetPaintingHandle();
/// From the lowest row on. Throws for a texture that hasn't four bytes a pixel.
std::vector<Pixel> GetPixels(const engine::Texture& texture);
std::shared_ptr<engine::Texture> CopyTexture(const engine::Texture& texture);

}  // namespace ZM::Painting::Utils
