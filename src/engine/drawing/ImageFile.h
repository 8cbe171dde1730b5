#pragma once

#include "engine/drawing/Texture.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace engine {

/// PNG and JPEG files as textures.
struct ImageFile {
  /// Larger JPEG files are read smaller, larger PNG files are refused.
  static constexpr std::int64_t kMostPixels = 16 << 20;

  /// Never throws: a file that can't be read is logged, and a card with a question mark stands in for it.
  static std::shared_ptr<Texture> Load(const std::string& path);

  /// Throws std::runtime_error, which says what was expected.
  static Texture Decode(std::span<const std::uint8_t> file);

  static std::vector<std::uint8_t> EncodePng(const Texture& texture);
};

}  // namespace engine
