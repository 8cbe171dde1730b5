#pragma once

#include "engine/base/Random.h"
#include "engine/drawing/PictureAsset.h"
#include "engine/fields/Describe.h"

#include <string>
#include <vector>

namespace Inkleaf {

struct SpriteEntry {
  std::string KeyName;
  engine::Asset<engine::Texture> Sprite;
  engine::Asset<engine::VectorPicture> Svg;
};
ENGINE_DESCRIBE(SpriteEntry, (), (KeyName, Sprite, Svg))

/// Pictures by key. Unknown keys return an empty one.
class SpriteLibrary : public engine::DataAsset {
 public:
  std::string AssetName;
  std::vector<SpriteEntry> library;

  std::vector<SpriteEntry> Library() const { return library; }
  engine::Asset<engine::Texture> TryGetSprite(std::string_view key) const { return Entry(key).Sprite; }
  engine::Asset<engine::VectorPicture> TryGetSvg(std::string_view key) const { return Entry(key).Svg; }
  engine::Asset<engine::Texture> TryGetRandomSprite() const { return AnyEntry().Sprite; }
  engine::Asset<engine::VectorPicture> TryGetRandomSvg() const { return AnyEntry().Svg; }

 private:
  SpriteEntry Entry(std::string_view key) const {
    const auto found = std::ranges::find(library, key, &SpriteEntry::KeyName);
    return found != library.end() ? *found : SpriteEntry();
  }
  SpriteEntry AnyEntry() const {
    return library.empty() ? SpriteEntry() : library[engine::Random::Int(0, static_cast<int>(library.size()))];
  }
};
ENGINE_DESCRIBE(SpriteLibrary, (engine::DataAsset), (AssetName, library))

}  // namespace Inkleaf
