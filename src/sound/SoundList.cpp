#include "sound/SoundList.h"

#include "engine/scene/SceneObject.h"

using engine::Asset;

namespace ZMCommon {

void SoundList::Initialize(int standardPoolSize) {
  if (poolSize == -1) poolSize = standardPoolSize;
  for (Asset<SoundInfo>& sound : sounds) {
    if (sound || sound.Path().empty()) continue;
    // The file is missing. An empty sound replaces it, so that code that waits for its end continues.
    sound = Asset(std::make_shared<SoundInfo>(), sound.Path());
    sound->name = sound.Name();
  }
  std::erase_if(soundPoolDic, [this](const auto& entry) {
    return entry.first && std::ranges::find(sounds, entry.first, &Asset<SoundInfo>::Share) == sounds.end();
  });
  PoolOf(nullptr);
  for (const Asset<SoundInfo>& sound : sounds) PoolOf(sound);
}

std::optional<Sound> SoundList::GetSound(const std::string& soundName) {
  const Asset<SoundInfo> info = GetSoundInfo(soundName);
  if (!info) return std::nullopt;
  const auto& pool = PoolOf(info);
  return Sound{info, &pool->GetInstance(), pool};
}

Asset<SoundInfo> SoundList::GetSoundInfo(const std::string& soundName) const {
  const auto found = std::ranges::find_if(sounds, [&](const auto& sound) { return sound && sound->name == soundName; });
  return found == sounds.end() ? nullptr : *found;
}

const std::shared_ptr<AudioSourcePool>& SoundList::PoolOf(const Asset<SoundInfo>& sound) {
  const bool own = sound && sound->AudioSourceNotNull();
  auto& pool = soundPoolDic[own ? sound.Share() : nullptr];
  if (!pool) {
    pool = std::make_shared<AudioSourcePool>(own ? sound->audioSource : standardAudioSource,
                                             own ? sound->poolSize : poolSize, Object());
  }
  return pool;
}

}  // namespace ZMCommon
