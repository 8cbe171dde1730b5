#pragma once

#include "sound/SoundPlayer.h"

namespace Inkleaf {

/// Plays the sounds of buttons and pages all through the run:
///
///     GeneralUISoundPlayer::Instance().PlayUISound("LK_SFX_Click01", true);
class GeneralUISoundPlayer : public SoundPlayer {
 public:
  /// The one that was initialized last. Where there is none it comes from the template "sounds/InterfaceSounds".
  static GeneralUISoundPlayer& Instance();

  void Initialize() override;

  /// One that is playing already begins anew if it may be stopped, else it is left alone.
  void PlayUISound(const std::string& soundName, bool stopOld);
  void StopUISound(const std::string& soundName) { Stop(soundName); }
};
ENGINE_DESCRIBE(GeneralUISoundPlayer, (SoundPlayer), (StopUISound))

}  // namespace Inkleaf
