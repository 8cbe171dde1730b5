#include "engine/sound/AudioSource.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "engine/sound/SpokenLine.h"
#include "engine/sound/WorldMixer.h"

namespace engine {

void AudioSource::Play() {
  if (IsEnabled() && Object().IsActiveInScene()) UpdatedVoice().Play();
}

void AudioSource::Stop() {
  if (voice) voice->Stop();
}

void AudioSource::Pause() {
  if (voice) voice->Pause();
}

void AudioSource::Resume() {
  if (voice) voice->Resume();
}

bool AudioSource::IsPlaying() const { return voice && voice->Clip() == clip.Share() && voice->IsPlaying(); }

bool AudioSource::IsSpeaking() const { return clip && !mute && IsPlaying() && SpokenLine::IsVoice(clip.Path()); }

void AudioSource::SetPlaybackTime(double seconds) { UpdatedVoice().SetTime(seconds); }

void AudioSource::OnEnabled() {
  if (playOnStart) Play();
}

void AudioSource::OnLateFrame() {
  if (voice && voice->IsPlaying()) UpdatedVoice();
}

Voice& AudioSource::UpdatedVoice() {
  if (!voice) voice.emplace(World::Get().Part<WorldMixer>());
  if (voice->Clip() != clip.Share()) {
    voice->SetClip(clip.Share());
    // Who sings keeps the music. A clip without a path is a child's own recording.
    voice->SetSpoken(clip.Path().empty() || SpokenLine::Read(clip.Path()));
  }
  voice->SetVolume(volume);
  voice->SetPitch(pitch);
  voice->SetLoop(loop);
  voice->SetMute(mute);
  voice->SetReach(reach);
  if (reach > 0) voice->SetPosition(Object().transform.Position());
  return *voice;
}

}  // namespace engine
