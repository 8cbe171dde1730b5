#pragma once

#include "engine/assets/Resources.h"
#include "engine/drawing/ImageFile.h"
#include "engine/drawing/PictureParts.h"

#include <algorithm>

namespace engine {

/// "zumo/jolly" is assets/pictures/zumo/jolly.svg, and "zumo/jolly#arm" one group of it.
template <>
struct AssetKind<VectorPicture> {
  static constexpr std::string_view folder = "pictures";
  static constexpr std::string_view endings[] = {".svg"};
  static std::shared_ptr<VectorPicture> Read(const std::filesystem::path& file, const std::string& path) {
    const std::string part = path.substr(std::min(path.find('#'), path.size()));
    return std::const_pointer_cast<VectorPicture>(VectorPicture::Load(file.string() + part));
  }
};

template <>
struct AssetKind<PictureParts> {
  static constexpr std::string_view folder = "pictures";
  static constexpr std::string_view endings[] = {".svg"};
  static std::shared_ptr<PictureParts> Read(const std::filesystem::path& file, const std::string&) {
    return PictureParts::Load(file.string());
  }
};

/// "photos/panda" is assets/pictures/photos/panda.png, or .jpg.
template <>
struct AssetKind<Texture> {
  static constexpr std::string_view folder = "pictures";
  static constexpr std::string_view endings[] = {".png", ".jpg", ".jpeg"};
  static std::shared_ptr<Texture> Read(const std::filesystem::path& file, const std::string&) {
    return ImageFile::Open(file.string());
  }
};

}  // namespace engine
