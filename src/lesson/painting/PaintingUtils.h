#pragma once

#include "engine/drawing/Texture.h"
#include "lesson/painting/Pixel.h"

#include <memory>
#include <vector>

namespace ZM::Painting::Utils {

/// Returns a new handle for a stroke.
int GetPaintingHandle();
/// Returns the pixels, starting with the lowest row. Throws if the texture hasn't four bytes per pixel.
std::vector<Pixel> GetPixels(const engine::Texture& texture);
std::shared_ptr<engine::Texture> CopyTexture(const engine::Texture& texture);

}  // namespace ZM::Painting::Utils
