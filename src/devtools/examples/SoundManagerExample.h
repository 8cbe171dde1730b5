/*
 * Plays sounds by name through a SoundPlayer and logs when they end. The id of the latest sound is
 * kept, and HalvePitch and StopSound act on that one alone.
 */
#pragma once

#include "common/log/LKLogger.h"
#include "sound/SoundPlayer.h"

namespace ZMCommon::SoundExample {

/// Buttons for the functions of a SoundPlayer.
class SoundManagerExample : public engine::Component {
 public:
  engine::Ref<SoundPlayer> soundPlayer;

  void PlaySound(std::string name) {
    id = soundPlayer->Play(
        name, Bind(this, [](int over) { Inkleaf::LKLogger::Log(fmt::format("Sound {} finished to play.", over)); }));
  }
  void HalvePitch() { soundPlayer->SetPitch(id, 0.5f); }
  void StopSound() { soundPlayer->Stop(id); }
  void StopAll() { soundPlayer->StopAll(); }
  // Flips the flag and passes on its new value, so the first call passes true and the second
  // false.
  void ToggleSounds() { SoundPlayer::ToggleSoundsMute(soundsMuted = !soundsMuted); }
  void ToggleMusic() { SoundPlayer::ToggleMusicMute(musicMuted = !musicMuted); }

 private:
  // Stays -1 until the first PlaySound. The next PlaySound overwrites it, and the earlier sound
  // can then be stopped only with StopAll.
  int id = -1;
  bool soundsMuted = false, musicMuted = false;
};
ENGINE_DESCRIBE(SoundManagerExample, (engine::Component),
                (soundPlayer, PlaySound, HalvePitch, StopSound, StopAll, ToggleSounds, ToggleMusic))

}  // namespace ZMCommon::SoundExample
