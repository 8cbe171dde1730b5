/*
 * Plays effects through a single audio source on a persistent object. PlaySFX replaces the current
 * clip and hands out an id, which StopSFX needs to stop that effect and no later one. OnFrame
 * notices that the clip has ended, reports its id and then clears up.
 */
#include "framework/sound/ZMBaseSFXPlayer.h"

#include "engine/base/Random.h"
#include "engine/fields/Enum.h"
#include "engine/scene/World.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "framework/proxies/ZMGameSettingsProxyManager.h"

#include <limits>

using engine::Asset;
using engine::AudioClip;

namespace ZM::Base {

ZMBaseSFXPlayer& ZMBaseSFXPlayer::Instance() { return engine::World::Get().Persistent<ZMBaseSFXPlayer>(CLASS_NAME); }

void ZMBaseSFXPlayer::OnCreated() {
  audioSource = &Object().Add<engine::AudioSource>();
  ZMGameSettingsProxyManager::Instance().OnSettingChanged.Add(this, &ZMBaseSFXPlayer::HandleSettingChanged);
  Object().SetActive(false);  // active only while it plays
}

int ZMBaseSFXPlayer::PlaySFX(Asset<AudioClip> clip, bool ignoreGameSFXState) {
  const bool allowed =
      ignoreGameSFXState || ZMGameSettingsProxyManager::Instance().GetSettingState(ZMGameSettingsProxySetting::SFX);
  // Refusing comes before StopCurrentSFX, so a missing clip or a switched-off setting leaves the
  // current effect playing.
  if (!clip || !allowed) return EmptySoundID;
  // The replaced effect raises no OnSFXPlaybackComplete, as that event comes only from OnFrame.
  // This call also deactivates the object, so it must be activated again afterwards.
  StopCurrentSFX();
  Object().SetActive(true);
  audioSource->clip = std::move(clip);
  audioSource->Play();
  // Ids start at 0, so none equals EmptySoundID, which is -1.
  return CurrentSoundID = engine::Random::Int(0, std::numeric_limits<int>::max());
}

int ZMBaseSFXPlayer::PlayLocalizedSFX(const std::string& sfxResourcesFolderPath, const std::string& suffix,
                                      bool ignoreGameSFXState) {
  return PlaySFX(GetLocalizedClip(sfxResourcesFolderPath, suffix), ignoreGameSFXState);
}
int ZMBaseSFXPlayer::PlayLocalizedSFX(const std::string& sfxResourcesFolderPath, bool ignoreGameSFXState) {
  return PlayLocalizedSFX(sfxResourcesFolderPath, "", ignoreGameSFXState);
}

Asset<AudioClip> ZMBaseSFXPlayer::GetLocalizedClip(const std::string& clipFolderPath, const std::string& suffix) {
  const auto& manager = ZMBaseLanguageManager::Instance();
  // Whatever counts as English shares one clip. For the folder "Intro" and the suffix "_2" the
  // path is then "Intro/English_2".
  const ZMBaseLanguage language = manager.IsCurrentLanguageEnglish() ? ZMBaseLanguage::English : manager.language;
  return engine::Resources::Load<AudioClip>(clipFolderPath + "/" + engine::EnumName(language) + suffix);
}

void ZMBaseSFXPlayer::StopSFX(int id) {
  if (audioSource->IsPlaying() && id == CurrentSoundID) StopCurrentSFX();
}

void ZMBaseSFXPlayer::StopCurrentSFX() {
  CurrentSoundID = EmptySoundID;
  audioSource->clip = nullptr;
  Object().SetActive(false);
}

void ZMBaseSFXPlayer::OnFrame() {
  if (audioSource->IsPlaying()) return;
  // Kept because a listener may change CurrentSoundID during the event. If effect 17 ends and the
  // listener starts effect 52, the ids differ and 52 isn't stopped.
  const int ended = CurrentSoundID;
  OnSFXPlaybackComplete(ended);
  if (CurrentSoundID == ended) StopCurrentSFX();  // otherwise the next effect is already playing
}

void ZMBaseSFXPlayer::HandleSettingChanged(ZMGameSettingsProxySetting setting, bool state) {
  // This also stops an effect that was started with ignoreGameSFXState.
  if (setting == ZMGameSettingsProxySetting::SFX && !state) StopCurrentSFX();
}

}  // namespace ZM::Base
