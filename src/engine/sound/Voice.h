#pragma once

#include "engine/sound/AudioClip.h"

#include <glm/vec2.hpp>

namespace engine {

class Mixer;

/// Plays clips, one at a time. A voice is arithmetic on the mixer's clock: it behaves the same with and without
/// a loudspeaker, and costs nothing while nobody can hear it.
class Voice {
 public:
  explicit Voice(Mixer& mixer) : mixer(mixer) {}
  ~Voice();
  Voice(const Voice&) = delete;

  /// Ends what was playing.
  void SetClip(std::shared_ptr<const AudioClip> clip);
  const std::shared_ptr<const AudioClip>& Clip() const { return clip; }

  /// Plays from the start, or from where SetTime put a voice that wasn't playing.
  void Play();
  void Stop();
  void Pause();
  void Resume();
  /// Turns false when the sound has come to its end or was stopped: muted, silent and paused voices play on.
  bool IsPlaying() const;

  /// Seconds from the clip's start.
  double Time() const;
  void SetTime(double seconds);

  void SetVolume(float value);  // 0 to 1
  void SetPitch(float value);   // 2 is twice as fast and an octave higher, 0 stands still
  void SetLoop(bool value);
  void SetMute(bool value);
  /// While a spoken voice is heard, all others are quieter.
  void SetSpoken(bool value) { spoken = value; }

  /// A voice with a reach fades with its distance from the listener, to silence at `reach`. 0: the same everywhere.
  void SetReach(float distance) { reach = distance; }
  void SetPosition(glm::vec2 place) { position = place; }

 private:
  friend class Mixer;

  double Elapsed() const;  // like Time, but runs on past the end
  void Settle();           // before a change of what time depends on: keeps the current position
  void Begin(double time);
  void UpdateAudible();

  Mixer& mixer;
  std::shared_ptr<const AudioClip> clip;
  float volume = 1, pitch = 1, reach = 0;
  bool loop = false, mute = false, spoken = false, playing = false, paused = false;
  glm::vec2 position{0};

  double place = 0, since = 0;  // it was at `place` when the mixer's clock showed `since`
  std::uint64_t take = 0;       // a new number for each start and jump
  int audible = -1;             // index among the mixer's audible voices
};

}  // namespace engine
