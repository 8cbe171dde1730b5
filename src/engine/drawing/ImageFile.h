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

  /// The same for a photo that is only shown: it is decoded when it is needed, and as small as it is shown.
  static std::shared_ptr<Texture> Open(const std::string& path);
  /// One that was downloaded. Throws as Decode does where not even its size can be read.
  static std::shared_ptr<Texture> Open(std::vector<std::uint8_t> file);

  /// Whether it begins like a picture whose size can be read.
  static bool IsPicture(std::span<const std::uint8_t> file);

  /// With sides 1, 2, 4 or 8 times shorter. Throws std::runtime_error, which says what was expected.
  static Texture Decode(std::span<const std::uint8_t> file, int shrink = 1);

  static std::vector<std::uint8_t> EncodePng(const Texture& texture);
};

}  // namespace engine
