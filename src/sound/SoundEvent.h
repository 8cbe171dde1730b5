#pragma once

#include "engine/base/Event.h"
#include "sound/Sound.h"
#include "sound/SoundFade.h"

namespace ZMCommon::SoundInternal {

/// One sound that is being played. It is used again for another.
class SoundEvent : public engine::Owner {
 public:
  SoundEvent();

  engine::Event<SoundEvent&> onComplete;
  engine::Callback<int> completeCallback, stopCallback;  // of the code that plays it

  void Start(int id, Sound aSound, engine::SceneObject* parent, glm::vec3 position, bool mute);
  /// With -1 the sound's own fade is used.
  void Stop(float fadeout);
  void Update();
  /// Gives the audio source back to its pool.
  void Recycle();

  void Mute(float fadeout) { fade.FadeOut(fadeout); }
  void UnMute(float fadein) { fade.FadeIn(Source(), TargetVolume(), fadein, Source().volume); }
  void ToggleMute(bool mute) { Source().mute = mute; }
  /// Ends a running fade. Does nothing unless `stopFade` is set.
  void SetVolume(float volume, bool stopFade);
  float GetVolume() const { return Source().volume; }
  float TargetVolume() const { return sound.soundInfo->GetVolume(); }
  bool IsFadingIn() const { return fade.IsFading(FadeState::FadeIn); }
  bool IsFadingOut() const { return fade.IsFading(FadeState::FadeOut); }
  bool IsStopping() const { return isStopping; }
  void SetPitch(float pitch) { Source().pitch = pitch; }
  void SetPosition(glm::vec3 position) { Source().GetTransform().SetPosition(position); }
  void SetNormalizedTime(float normalizedTime) { Source().SetPlaybackTime(Source().Length() * normalizedTime); }
  float GetNormalizedTime() const;

  const std::string& Name() const { return sound.soundInfo->name; }
  int EventID() const { return eventID; }
  const Sound& GetSound() const { return sound; }

 private:
  engine::AudioSource& Source() const { return *sound.audioSource; }
  void OnFadeComplete(FadeState state);
  void Complete();

  int eventID = -1;
  engine::Ref<engine::SceneObject> attachPoint;  // the position of the sound
  Sound sound;
  SoundFade fade;
  bool isDelaying = false;
  bool isStopping = false;  // the sound is fading out, and ends after that
  double startTime = 0;
};

}  // namespace ZMCommon::SoundInternal
