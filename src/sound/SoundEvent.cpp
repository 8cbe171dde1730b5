/*
 * Plays one sound on a borrowed audio source. After Start, Update has to run regularly: it ends
 * the delay, moves the fade and follows the attach point. The sound ends in Complete, either
 * because the source has stopped or because the fade-out begun by Stop is over, and Recycle then
 * gives the source back.
 */
#include "sound/SoundEvent.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "sound/SoundPlayer.h"

#include <utility>

namespace ZMCommon::SoundInternal {

SoundEvent::SoundEvent() { fade.onFadeComplete = engine::Bind(this, &SoundEvent::OnFadeComplete); }

void SoundEvent::Start(int id, Sound aSound, engine::SceneObject* parent, glm::vec3 position, bool mute) {
  eventID = id;
  sound = std::move(aSound);
  attachPoint = parent;
  isStopping = false;

  SoundInfo& info = *sound.soundInfo;
  engine::AudioSource& source = Source();
  SetPosition(position);
  source.clip = info.GetClipAndMoveNext();
  source.loop = info.looping;
  source.mute = mute;
  if (info.randomPitch) source.pitch = info.GetRandomPitch();
  isDelaying = info.delayAtStart > 0;
  startTime = engine::Time::Real();
  // Without fading the duration is 0, which sets the target volume at once, before Play. With a
  // delay, the fade-in waits too, since Update doesn't advance it until the delay is over.
  fade.FadeIn(source, TargetVolume(), info.fading ? info.fadeInTime : 0, 0);
  if (!isDelaying) source.Play();
}

void SoundEvent::Stop(float fadeout) {
  isStopping = true;
  const SoundInfo& info = *sound.soundInfo;
  if (fadeout == -1) fadeout = info.fading ? info.fadeOutTime : 0;
  fade.FadeOut(isDelaying ? 0 : fadeout);  // a sound that hasn't started yet stops immediately
}

void SoundEvent::Update() {
  if (isDelaying) {
    isDelaying = engine::Time::Real() - startTime < sound.soundInfo->delayAtStart;
    if (!isDelaying) Source().Play();
    return;
  }
  // A looping sound doesn't end by itself: it needs Stop, unless its source has gone.
  if (!sound.audioSource || (!Source().loop && !Source().IsPlaying())) return Complete();
  fade.Update();
  if (attachPoint) SetPosition(attachPoint->transform.Position());
}

// Empties `sound` first, so a second call finds no source to give back.
void SoundEvent::Recycle() { std::exchange(sound, {}).RecycleAudioSource(); }

void SoundEvent::SetVolume(float volume, bool stopFade) {
  if (!stopFade) return;
  fade.Stop();
  Source().volume = SoundPlayer::RelativeVolume() * volume;
}

float SoundEvent::GetNormalizedTime() const {
  const double length = Source().Length();
  return length > 0 ? static_cast<float>(Source().PlaybackTime() / length) : 0;
}

void SoundEvent::OnFadeComplete(FadeState state) {
  // Mute also ends in a fade-out, but the sound has to go on then. Only a fade-out begun by Stop
  // completes it.
  if (std::exchange(isStopping, false) && state == FadeState::FadeOut) Complete();
}

void SoundEvent::Complete() {
  fade.Stop();
  attachPoint = nullptr;
  onComplete(*this);
}

}  // namespace ZMCommon::SoundInternal
