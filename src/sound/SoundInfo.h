#pragma once

#include "engine/assets/Resources.h"
#include "engine/assets/Template.h"
#include "engine/fields/Describe.h"
#include "engine/sound/AudioClip.h"

#include <vector>

namespace ZMCommon {

/// A sound that is played by its name. Each sound file is such a sound: "tap" is assets/sounds/tap.ogg. A sound with
/// more than one clip, or with settings, is described where it is used or in assets/sounds/NAME.json:
///
///     { "SoundInfo": { "audioClips": ["plop-1", "plop-2"], "fading": true, "fadeOutTime": 0.5 } }
class SoundInfo : public engine::DataAsset {
 public:
  std::vector<engine::Asset<engine::AudioClip>> audioClips;  // each one plays once before any is repeated
  bool looping = false;
  bool isMusic = false;    // it is muted with the music, not with the sounds, whoever plays it
  float delayAtStart = 0;  // seconds of real time
  bool fading = false;     // at its start and, unless specified otherwise, when it is stopped
  float fadeInTime = 0;
  float fadeOutTime = 0;
  bool customVolume = false;  // else it is 1
  float volume = 1;
  bool randomPitch = false;
  float minPitch = 1;
  float maxPitch = 1;
  engine::Asset<engine::Template> audioSource;  // for this sound alone, with a pool of its own
  int poolSize = 0;
  int interruptOrder = 0;  // a sound of an activity cuts off sounds with a lower order

  bool AudioSourceNotNull() const { return static_cast<bool>(audioSource); }
  float GetVolume() const { return customVolume ? volume : 1; }
  float GetRandomPitch() const;
  /// The clip that plays next; null if there are no clips.
  engine::Asset<engine::AudioClip> GetCurrentClip();
  engine::Asset<engine::AudioClip> GetClipAndMoveNext();

 private:
  std::vector<engine::Asset<engine::AudioClip>> shuffleClips;  // the remaining ones, the next one first
};
ENGINE_DESCRIBE(SoundInfo, (engine::DataAsset),
                (audioClips, looping, isMusic, delayAtStart, fading, fadeInTime, fadeOutTime, customVolume, volume,
                 randomPitch, minPitch, maxPitch, audioSource, poolSize, interruptOrder, name))

}  // namespace ZMCommon

template <>
struct engine::AssetKind<ZMCommon::SoundInfo> {
  static constexpr std::string_view folder = "sounds";
  static constexpr std::string_view endings[] = {".json", ".ogg", ".wav", ".mp3"};
  static constexpr auto FileOf = SpokenLine::FileOf;
  static std::shared_ptr<ZMCommon::SoundInfo> Read(const std::filesystem::path& file, const std::string& path);
};

namespace Inkleaf {
using ZMCommon::SoundInfo;
}
