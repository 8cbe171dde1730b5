#pragma once

#include "engine/drawing/RenderTarget.h"

#include <glm/vec2.hpp>

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

namespace engine {

/// Keeps what the graphics card holds of textures and render targets: uploads what is new,
/// and lets go of what no longer exists.
class GpuTextures {
 public:
  GpuTextures() = default;
  ~GpuTextures();
  GpuTextures(const GpuTextures&) = delete;
  GpuTextures& operator=(const GpuTextures&) = delete;

  /// The texture's number, with all that was written into it. Leaves it bound.
  unsigned Upload(const std::shared_ptr<const Texture>& texture);
  /// The framebuffer that draws into a target.
  unsigned Framebuffer(const std::shared_ptr<const RenderTarget>& target);

  void ReleaseDead();

  /// On any thread: one that looks the same, and is quicker to upload.
  static Texture Prepared(Texture texture);

 private:
  struct Entry {
    std::weak_ptr<const Texture> owner;
    unsigned texture = 0, framebuffer = 0;
    std::uint64_t content = 0;
    Texture::Filter filter{};
    Texture::Wrap wrap{};
  };

  static void Release(const Entry& entry);
  static void SetSampling(Entry& entry, const Texture& texture);
  void UploadRows(const Texture& texture, int firstRow, int endRow, std::pair<int, int> columns);

  std::unordered_map<std::uint64_t, Entry> entries;  // by Texture::Identity
  std::vector<std::uint8_t> premultiplied;
};

}  // namespace engine
