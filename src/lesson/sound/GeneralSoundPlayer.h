#pragma once

#include "sound/SoundPlayer.h"

namespace ZM::LK::Core {

/// Lets any code play the sounds of a SoundPlayer by name. If there are several players, the oldest that has the sound
/// plays it.
class GeneralSoundPlayer : public engine::Component {
 public:
  engine::Ref<ZMCommon::SoundPlayer> soundPlayer;  // default: the first one on the same object or below it

  /// Returns the sound's id; -1 if no player has it.
  static int PlaySound(const std::string& name, engine::SceneObject* parent = nullptr);
  /// Replaces the last sound that was played by this method. Does nothing if this sound is already playing.
  static void PlaySoundNoOverlap(const std::string& name, engine::SceneObject* parent = nullptr);
  static bool IsPlaying(const std::string& name);
  static void StopSound(int id);
  static void StopSound(const std::string& name);

  void OnCreated() override;
};
ENGINE_DESCRIBE(GeneralSoundPlayer, (engine::Component), (soundPlayer))

}  // namespace ZM::LK::Core
