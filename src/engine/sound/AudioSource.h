#pragma once

#include "engine/assets/Asset.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "engine/sound/Voice.h"

#include <optional>

namespace engine {

/// Plays a clip at a time. Its fields may be changed at any moment, also while it plays.
class AudioSource : public Component {
 public:
  Asset<AudioClip> clip;  // setting another clip ends the sound
  float volume = 1;       // 0 to 1
  float pitch = 1;        // 2 is twice as fast and an octave higher
  bool loop = false;
  bool mute = false;         // silent, independent of the volume
  bool playOnStart = false;  // also each time that it is enabled again
  float reach = 0;           // the distance up to which it can be heard; 0: equally loud everywhere

  /// Plays from the start, or from the position set by SetPlaybackTime. Does nothing while the object is inactive.
  void Play();
  void Stop();
  void Pause();
  void Resume();
  /// True from the call of Play until the sound ends or is stopped, also while it is inaudible.
  bool IsPlaying() const;
  /// Whether it plays a voice that isn't muted.
  bool IsSpeaking() const;

  double PlaybackTime() const { return voice ? voice->Time() : 0; }
  void SetPlaybackTime(double seconds);
  /// The clip's length in seconds; 0 without a clip.
  double Length() const { return clip ? clip->Length() : 0; }

  void OnEnabled() override;
  void OnLateFrame() override;
  void OnDisabled() override { Stop(); }

 private:
  Voice& UpdatedVoice();

  std::optional<Voice> voice;  // created at its first use
};
ENGINE_DESCRIBE(AudioSource, (Component),
                (clip, volume, pitch, loop, mute, playOnStart, reach, Play, Stop, Pause, Resume))

}  // namespace engine
