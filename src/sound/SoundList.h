#pragma once

#include "engine/scene/Component.h"
#include "sound/Sound.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

namespace ZMCommon {

/// Sounds for a SoundPlayer, with the audio sources that play them.
class SoundList : public engine::Component {
 public:
  std::vector<engine::Asset<SoundInfo>> sounds;
  engine::Asset<engine::Template> standardAudioSource;  // for all sounds without their own
  int poolSize = -1;                                    // -1: the player's setting

  /// Call this again after the sounds were changed.
  void Initialize(int standardPoolSize);

  /// Null if there is no sound of this name.
  std::optional<Sound> GetSound(const std::string& soundName);
  engine::Asset<SoundInfo> GetSoundInfo(const std::string& soundName) const;

 private:
  const std::shared_ptr<AudioSourcePool>& PoolOf(const engine::Asset<SoundInfo>& sound);

  // The key of the standard pool is null.
  std::map<std::shared_ptr<SoundInfo>, std::shared_ptr<AudioSourcePool>> soundPoolDic;
};
ENGINE_DESCRIBE(SoundList, (engine::Component), (sounds, standardAudioSource, poolSize))

}  // namespace ZMCommon

namespace Inkleaf {
using ZMCommon::SoundList;
}
