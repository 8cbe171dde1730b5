#pragma once

#include "engine/drawing/Pixmap.h"
#include "engine/drawing/Texture.h"

#include <memory>
#include <span>
#include <unordered_map>

namespace engine {

/// Keeps textures and render targets as pixmaps, as GpuTextures does on a graphics card.
class CpuTextures {
 public:
  /// With all that was written into it, and after that its smaller levels if it is smooth. None for coverage,
  /// which is read where it lies.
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
