#pragma once

#include "engine/drawing/RenderTarget.h"

#include <glm/vec2.hpp>

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

namespace engine {

/// Manages the graphics card's copies of textures and render targets: uploads changes, and frees copies of textures
/// that no longer exist.
class GpuTextures {
 public:
  GpuTextures() = default;
  ~GpuTextures();
  GpuTextures(const GpuTextures&) = delete;
  GpuTextures& operator=(const GpuTextures&) = delete;

  /// Uploads the texture's changes and returns its OpenGL name. The texture stays bound.
  unsigned Upload(const std::shared_ptr<const Texture>& texture);
  /// Returns the framebuffer that draws to a target.
  unsigned Framebuffer(const std::shared_ptr<const RenderTarget>& target);

  void ReleaseDead();

  /// Returns a texture that looks the same and can be uploaded faster. May be called on any thread.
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
