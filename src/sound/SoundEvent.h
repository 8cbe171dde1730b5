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
  /// -1: as the sound itself fades.
  void Stop(float fadeout);
  void Update();
  /// Returns the resources that it played with.
  void Recycle();

  void Mute(float fadeout) { fade.FadeOut(fadeout); }
  void UnMute(float fadein) { fade.FadeIn(Source(), TargetVolume(), fadein, Source().volume); }
  void ToggleMute(bool mute) { Source().mute = mute; }
  /// Does nothing unless it may end a fade.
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
  bool isStopping = false;  // it is over when it has faded out
  double startTime = 0;
};

}  // namespace ZMCommon::SoundInternal
