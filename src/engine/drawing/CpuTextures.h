#pragma once

#include "engine/drawing/Pixmap.h"
#include "engine/drawing/Texture.h"

#include <memory>
#include <span>
#include <unordered_map>

namespace engine {

/// Keeps the pixels of textures and render targets in main memory, as GpuTextures does on a graphics card.
class CpuTextures {
 public:
  /// Returns the texture as last written, followed by its mipmaps if the filter is Smooth. Empty for a coverage
  /// texture, whose own bytes are read instead.
  std::span<Pixmap> Upload(const std::shared_ptr<const Texture>& texture);
  void ReleaseDead();

 private:
  struct Entry {
    std::weak_ptr<const Texture> owner;
    std::vector<Pixmap> levels;
    std::uint64_t content = 0;
  };
  std::unordered_map<std::uint64_t, Entry> entries;  // by Texture::Identity
};

}  // namespace engine
