#pragma once

#include "sound/SoundPlayer.h"

namespace Inkleaf {

/// Plays the sounds of buttons and pages all through the run:
///
///     GeneralUISoundPlayer::Instance().PlayUISound("LK_SFX_Click01", true);
class GeneralUISoundPlayer : public SoundPlayer {
 public:
  /// The one that was initialized last. If there is none, it is created from the template "sounds/InterfaceSounds".
  static GeneralUISoundPlayer& Instance();

  void Initialize() override;

  /// A sound that is already playing restarts if it may be stopped; otherwise it continues.
  void PlayUISound(const std::string& soundName, bool stopOld);
  void StopUISound(const std::string& soundName) { Stop(soundName); }
};
ENGINE_DESCRIBE(GeneralUISoundPlayer, (SoundPlayer), (StopUISound))

}  // namespace Inkleaf
