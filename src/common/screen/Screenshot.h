#pragma once

#include "engine/drawing/Texture.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Sprite.h"

#include <filesystem>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace Inkleaf {

/// Takes pictures of a camera's view, without the interface, and creates pictures from bytes.
struct Screenshot {
  using Bytes = std::vector<std::uint8_t>;

  /// A PNG file of the main camera, as large as the screen. Throws where there is no camera.
  static Bytes Capture();
  static Bytes Capture(engine::Camera& camera);
  /// With a null camera, the main camera is used. Without alpha the picture is opaque.
  static Bytes Capture(int width, int height, engine::Camera* camera, bool withAlpha = false);

  /// Saves a picture as "NAME.png" in a folder, replacing an existing file. Throws if it can't be written.
  static std::filesystem::path StoreToDisk(std::span<const std::uint8_t> imageData,
                                           const std::filesystem::path& savePath, const std::string& imageName);
  static std::filesystem::path CaptureAndSaveToDisk(const std::string& imageName);

  // These read the bytes of a PNG or JPEG file.
  static std::shared_ptr<engine::Texture> ByteArrayToTexture(std::span<const std::uint8_t> imageData);
  /// Creates a new object that shows the picture, centred, at a hundred pixels per unit.
  static engine::Sprite& ConvertBytesToSprite(std::span<const std::uint8_t> bytes);
  static std::shared_ptr<engine::Texture> CaptureAndGetTexture() { return ByteArrayToTexture(Capture()); }
};

}  // namespace Inkleaf
