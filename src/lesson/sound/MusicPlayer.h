#pragma once

#include "sound/SoundPlayer.h"

namespace ZM::LK::Core {

/// Keeps one music playing, from scene to scene.
class MusicPlayer : public engine::Component {
 public:
  /// Made from the template "MusicPlayer" when it is first asked for.
  static MusicPlayer& Instance();

  /// In place of the one before; the same one just goes on. An empty name is silence.
  static void PlayMusic(const std::string& musicName);
  /// Switched off, it goes on unheard.
  static void ToggleMusic(bool on);

 private:
  engine::Ref<ZMCommon::SoundPlayer> soundPlayer;
  std::string currentMusic;
  int currentSoundID = -1;
};
ENGINE_DESCRIBE(MusicPlayer, (engine::Component), ())

}  // namespace ZM::LK::Core
