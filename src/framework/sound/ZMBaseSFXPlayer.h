#pragma once

#include "engine/assets/Asset.h"
#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/sound/AudioSource.h"
#include "framework/proxies/ZMGameSettingsProxySetting.h"

#include <string>

namespace ZM::Base {

/// Plays one sound effect at a time. Spoken effects are in the child's language.
class ZMBaseSFXPlayer : public engine::Component {
 public:
  static constexpr auto CLASS_NAME = "ZMBaseSFXPlayer";
  static constexpr int EmptySoundID = -1;

  static ZMBaseSFXPlayer& Instance();

  /// Raised when an effect has ended by itself.
  engine::Event<int> OnSFXPlaybackComplete;
  int CurrentSoundID = EmptySoundID;

  /// Returns the effect's id, or EmptySoundID if there is no clip or the game's effects are switched off.
  int PlaySFX(engine::Asset<engine::AudioClip> clip, bool ignoreGameSFXState = false);
  int PlayLocalizedSFX(const std::string& sfxResourcesFolderPath, const std::string& suffix, bool ignoreGameSFXState);
  int PlayLocalizedSFX(const std::string& sfxResourcesFolderPath, bool ignoreGameSFXState = false);
  /// Returns a clip such as "ParentalGuidance/ChineseSimplified".
  static engine::Asset<engine::AudioClip> GetLocalizedClip(const std::string& clipFolderPath,
                                                           const std::string& suffix = {});
  /// Does nothing if another effect is playing by now.
  void StopSFX(int id);
  void StopCurrentSFX();

  void OnCreated() override;
  void OnFrame() override;

 private:
  void HandleSettingChanged(ZMGameSettingsProxySetting setting, bool state);

  engine::Ref<engine::AudioSource> audioSource;
};

}  // namespace ZM::Base
