#include "common/screen/Screenshot.h"

#include "engine/drawing/ImageFile.h"
#include "engine/files/Files.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/stage/Photographer.h"

namespace Inkleaf {

using engine::Camera;
using engine::Texture;

Screenshot::Bytes Screenshot::Capture() { return Capture(engine::Screen::Size().x, engine::Screen::Size().y, nullptr); }
Screenshot::Bytes Screenshot::Capture(Camera& camera) {
  return Capture(engine::Screen::Size().x, engine::Screen::Size().y, &camera);
}

Screenshot::Bytes Screenshot::Capture(int width, int height, Camera* camera, bool withAlpha) {
  if (!camera) camera = Camera::Main();
  if (!camera) throw std::runtime_error("there is no main camera to take a picture of");
  Texture picture = engine::World::Get().Part<engine::Photographer>().Take(*camera, {width, height});
  if (!withAlpha) {
    std::vector<std::uint8_t> pixels(picture.Bytes().begin(), picture.Bytes().end());
    for (std::size_t alpha = 3; alpha < pixels.size(); alpha += 4) pixels[alpha] = 255;
    picture.SetBytes(pixels);
  }
  return engine::ImageFile::EncodePng(picture);
}

std::filesystem::path Screenshot::StoreToDisk(std::span<const std::uint8_t> imageData,
                                              const std::filesystem::path& savePath, const std::string& imageName) {
  const std::filesystem::path file = savePath / (imageName + ".png");
  if (!engine::Files::Write(file, imageData)) throw std::runtime_error(file.string() + " can't be written");
  return file;
}

std::filesystem::path Screenshot::CaptureAndSaveToDisk(const std::string& imageName) {
  return StoreToDisk(Capture(), engine::Files::DataFolder(), imageName);
}

std::shared_ptr<Texture> Screenshot::ByteArrayToTexture(std::span<const std::uint8_t> imageData) {
  return std::make_shared<Texture>(engine::ImageFile::Decode(imageData));
}

engine::Sprite& Screenshot::ConvertBytesToSprite(std::span<const std::uint8_t> bytes) {
  const auto picture = ByteArrayToTexture(bytes);
  return engine::SceneObject::Make("Sprite").Add<engine::Sprite>([&](auto& sprite) { sprite.texture = picture; });
}

}  // namespace Inkleaf
