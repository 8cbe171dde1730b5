#pragma once

#include "engine/assets/Resources.h"
#include "engine/drawing/VectorPicture.h"

namespace engine {

/// "zumo/jolly" is assets/pictures/zumo/jolly.svg.
template <>
struct AssetKind<VectorPicture> {
  static constexpr std::string_view folder = "pictures";
  static constexpr std::string_view endings[] = {".svg"};
  static std::shared_ptr<VectorPicture> Read(const std::filesystem::path& file, const std::string&) {
    return std::const_pointer_cast<VectorPicture>(VectorPicture::Load(file.string()));
  }
};

}  // namespace engine
