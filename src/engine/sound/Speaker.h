#pragma once

#include "engine/sound/AudioClip.h"

namespace engine {

/// The current state of one audible voice.
struct Sounding {
  std::uint64_t take;  // as long as this number stays the same, the sound continues without a jump
  std::shared_ptr<const AudioClip> clip;
  double time;
  float pitch, volume;
  float pan;  // -1 left to 1 right
  bool loop;
};

/// Makes voices heard: through the sound card, or into a WAV file in step with the clock.
class Speaker {
 public:
  /// More voices than these can't be heard at once.
  static constexpr std::size_t kSources = 64;

  /// Plays through the sound card. If there is none or it is unplugged, uses the next one that is connected.
  static std::unique_ptr<Speaker> Open();
  static std::unique_ptr<Speaker> IntoFile(const std::filesystem::path& wav);
  ~Speaker();

  /// Plays exactly these voices from now on; all others stop.
  void Play(std::span<const Sounding> voices);
  /// Called when a sound has ended by the mixer's clock: its last samples are still played.
  void LetRunOut(std::uint64_t take);
  void Step(double seconds);
  void SetPaused(bool pause);

 private:
  struct Output;
  class Search;
  explicit Speaker(std::unique_ptr<Output> output);
  void KeepConnected();

  std::unique_ptr<Output> output;  // null while there is no sound card
  std::unique_ptr<Search> search;  // searches for a sound card; null for a file
  bool paused = false;
};

}  // namespace engine
