#pragma once

#include "sound/SoundPlayer.h"

namespace ZM::LK::Core {

/// Keeps one piece of music playing, from scene to scene.
class MusicPlayer : public engine::Component {
 public:
  /// Created from the template "MusicPlayer" by the first call.
  static MusicPlayer& Instance();

  /// Replaces the previous music; the same music simply continues. An empty name stops it.
  static void PlayMusic(const std::string& musicName);
  /// Switched off, the music continues without being heard.
  static void ToggleMusic(bool on);

 private:
  engine::Ref<ZMCommon::SoundPlayer> soundPlayer;
  std::string currentMusic;
  int currentSoundID = -1;
};
ENGINE_DESCRIBE(MusicPlayer, (engine::Component), ())

}  // namespace ZM::LK::Core
