#pragma once

#include "sound/SoundPlayer.h"

namespace ZM::LK::Core {

/// Lets everybody play the sounds of a SoundPlayer by name. Of several, the oldest that knows the name plays it.
class GeneralSoundPlayer : public engine::Component {
 public:
  engine::Ref<ZMCommon::SoundPlayer> soundPlayer;  // left out: the first on its object or below

  /// The sound's id; -1 where nobody has it.
  static int PlaySound(const std::string& name, engine::SceneObject* parent = nullptr);
  /// In place of the last one that was played this way. Left alone while it is playing itself.
  static void PlaySoundNoOverlap(const std::string& name, engine::SceneObject* parent = nullptr);
  static bool IsPlaying(const std::string& name);
  static void StopSound(int id);
  static void StopSound(const std::string& name);

  void OnCreated() override;
};
ENGINE_DESCRIBE(GeneralSoundPlayer, (engine::Component), (soundPlayer))

}  // namespace ZM::LK::Core
