#include "engine/timeline/Tracks.h"

#include "engine/scene/SceneObject.h"

namespace engine {

void ActivationTrack::OnPassed() {
  if (binding) binding->SetActive(IsInsideClip());
}

float AnimationTrack::LengthOf(const AnimationTrackClip& clip) const {
  return clip.length > 0 || !clip.clip ? clip.length : clip.clip->Length();
}

Animator& AnimationTrack::BoundAnimator() {
  SceneObject& object = binding ? *binding : Object();
  Animator* animator = object.Get<Animator>();
  return animator ? *animator : object.Add<Animator>();
}

void AnimationTrack::ShowStart() {
  for (const AnimationTrackClip& clip : clips) {
    if (clip.start == 0 && clip.clip) BoundAnimator().Hold(clip.clip, 0);
  }
}

void AnimationTrack::Process(AnimationTrackClip& clip, float time, float) {
  if (clip.clip) BoundAnimator().Hold(clip.clip, time);
}

void AnimationTrack::Leave(AnimationTrackClip&) {
  Animator& animator = BoundAnimator();
  if (!animator.states.empty()) animator.Play(animator.states.front().Name());
}

float AudioTrack::LengthOf(const AudioTrackClip& clip) const {
  return clip.length > 0 || !clip.clip ? clip.length : static_cast<float>(clip.clip->Length());
}

void AudioTrack::Enter(AudioTrackClip& clip) {
  const auto idle = std::ranges::find_if(sources, [](const Ref<AudioSource>& source) { return !source->clip; });
  clip.source = idle == sources.end() ? sources.emplace_back(&Object().Add<AudioSource>()) : *idle;
  clip.source->clip = clip.clip;
  clip.source->volume = clip.volume;
  clip.source->Play();
}

void AudioTrack::Process(AudioTrackClip& clip, float time, float) {
  constexpr double jump = 0.25;  // greater than the usual deviation between frames and sound
  if (!clip.source->IsPlaying()) return;
  if (std::abs(clip.source->PlaybackTime() - time) > jump) clip.source->SetPlaybackTime(time);
}

void AudioTrack::Leave(AudioTrackClip& clip) {
  clip.source->Stop();
  clip.source->clip = nullptr;
}

void AudioTrack::OnGraphPause() {
  for (const Ref<AudioSource>& source : sources) source->Pause();
}

void AudioTrack::OnGraphResume() {
  for (const Ref<AudioSource>& source : sources) source->Resume();
}

}  // namespace engine
