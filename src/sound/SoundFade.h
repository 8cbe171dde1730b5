#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Ref.h"
#include "engine/sound/AudioSource.h"

namespace ZMCommon::SoundInternal {

enum class FadeState { None, FadeIn, FadeOut };

/// Fades the volume of an audio source to another value.
class SoundFade {
 public:
  engine::Callback<FadeState> onFadeComplete;

  void FadeIn(engine::AudioSource& audioSrc, float targetVol, float duration, float initialVolume);
  void FadeOut(float duration);
  /// Ends the fade at the current volume.
  void Stop() { doFade = false; }
  void Update();

  /// The current or last kind of fade.
  FadeState CurrentState() const { return curState; }
  bool IsFading(FadeState state) const { return doFade && curState == state; }

 private:
  void InitFade(float targetVol, float duration);
  void End();

  engine::Ref<engine::AudioSource> targetAudioSource;
  float fadeSpeed = 0;  // of the volume, a second
  float targetVolume = 0;
  float volumeDiff = 0;  // still to go, with its sign
  bool doFade = false;
  FadeState curState = FadeState::None;
};

}  // namespace ZMCommon::SoundInternal
