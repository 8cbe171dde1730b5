/*
 * Deals out the clips of a sound in random order, and reads a sound from a data file or makes one
 * around a single clip.
 */
#include "sound/SoundInfo.h"

#include "common/math/MathTools.h"

using engine::Asset;
using engine::AudioClip;

namespace ZMCommon {

float SoundInfo::GetRandomPitch() const { return engine::Random::Float(minPitch, maxPitch); }

Asset<AudioClip> SoundInfo::GetCurrentClip() {
  // A new round starts only when the last is used up, so each entry plays once per round, though a
  // clip can repeat where two rounds meet.
  if (shuffleClips.empty()) {
    shuffleClips = audioClips;
    Inkleaf::MathTools::DoShuffle(shuffleClips);
  }
  return shuffleClips.empty() ? nullptr : shuffleClips.front();
}

Asset<AudioClip> SoundInfo::GetClipAndMoveNext() {
  Asset<AudioClip> clip = GetCurrentClip();
  if (!shuffleClips.empty()) shuffleClips.erase(shuffleClips.begin());
  return clip;
}

}  // namespace ZMCommon

std::shared_ptr<ZMCommon::SoundInfo> engine::AssetKind<ZMCommon::SoundInfo>::Read(const std::filesystem::path& file,
                                                                                  const std::string& path) {
  if (file.extension() == ".json") return std::dynamic_pointer_cast<ZMCommon::SoundInfo>(ReadDataAsset(file, path));
  auto sound = std::make_shared<ZMCommon::SoundInfo>();
  // "sounds/Click" becomes "Click". Without a slash, rfind gives npos, and adding 1 wraps to 0,
  // which keeps the whole path.
  sound->name = path.substr(path.rfind('/') + 1);
  sound->audioClips = {Resources::Load<AudioClip>(path)};
  return sound;
}
