/*
 * Moves the volume of a source evenly to a target and reports the end through onFadeComplete.
 * FadeIn has to come first, as it sets the source that the other methods use.
 */
#include "sound/SoundFade.h"

#include "engine/scene/Time.h"
#include "sound/SoundPlayer.h"

#include <algorithm>
#include <cmath>

namespace ZMCommon::SoundInternal {

void SoundFade::FadeIn(engine::AudioSource& audioSrc, float targetVol, float duration, float initialVolume) {
  curState = FadeState::FadeIn;
  targetAudioSource = &audioSrc;
  audioSrc.volume = initialVolume;
  InitFade(targetVol, duration);
}

void SoundFade::FadeOut(float duration) {
  curState = FadeState::FadeOut;
  InitFade(0, duration);
}

void SoundFade::InitFade(float targetVol, float duration) {
  targetVolume = targetVol;
  // Also keeps a duration of 0 out of the division below. The callback then runs before FadeIn or
  // FadeOut returns.
  if (duration <= 0.001f) return End();
  doFade = true;
  volumeDiff = targetVol - targetAudioSource->volume;
  fadeSpeed = std::abs(volumeDiff / duration);
}

void SoundFade::Update() {
  if (!doFade) return;
  const float step = fadeSpeed * engine::Time::Delta();
  // The clamp prevents overshooting. From 0 to 1 in 2 seconds the speed is 0.5, so a frame of 0.1
  // seconds takes the rest from 1 to 0.95.
  volumeDiff -= std::clamp(volumeDiff, -step, step);
  if (std::abs(volumeDiff) <= 0.001f) return End();
  targetAudioSource->volume = (targetVolume - volumeDiff) * SoundPlayer::RelativeVolume();
}

void SoundFade::End() {
  doFade = false;
  targetAudioSource->volume = targetVolume * SoundPlayer::RelativeVolume();
  onFadeComplete(curState);
}

}  // namespace ZMCommon::SoundInternal
