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

  /// The same for a photo that is only displayed: it is decoded when it is first needed, in a size that fits its size
  /// on the screen.
  static std::shared_ptr<Texture> Open(const std::string& path);
  /// The same for the content of a downloaded file. Throws like Decode if the picture's size can't be read.
  static std::shared_ptr<Texture> Open(std::vector<std::uint8_t> file);

  /// Whether the data starts like a picture whose size can be read.
  static bool IsPicture(std::span<const std::uint8_t> file);

  /// Decodes a picture, with its sides divided by `shrink`: 1, 2, 4 or 8. A photo stands upright, however the camera
  /// was held. Throws std::runtime_error, which says what was expected.
  static Texture Decode(std::span<const std::uint8_t> file, int shrink = 1);

  static std::vector<std::uint8_t> EncodePng(const Texture& texture);
};

}  // namespace engine
