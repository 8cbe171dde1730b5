#pragma once

#include "engine/base/Utf8.h"
#include "sound/SoundInfo.h"

namespace ZM::LK::Core {

/// Sounds that are found by their names in lower case.
class AudioLibrary : public engine::DataAsset {
 public:
  static constexpr const char* AssetName = "AudioLibrary";

  std::vector<engine::Asset<ZMCommon::SoundInfo>> entries;

  engine::Asset<ZMCommon::SoundInfo> ResolveInfo(std::string_view keyName) const {
    for (const auto& entry : entries) {
      if (entry && engine::utf8::Lowered(entry->name) == keyName) return entry;
    }
    return nullptr;
  }
  bool ContainSound(std::string_view keyName) const { return static_cast<bool>(ResolveInfo(keyName)); }
};
ENGINE_DESCRIBE(AudioLibrary, (engine::DataAsset), (entries))

}  // namespace ZM::LK::Core
