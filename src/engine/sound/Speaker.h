#pragma once

#include "engine/sound/AudioClip.h"

namespace engine {

/// How one audible voice is to sound now.
struct Sounding {
  std::uint64_t take;  // the same number is the same sound, playing on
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

  /// The sound card. Where there is none, or it goes away, the next one that comes is taken.
  static std::unique_ptr<Speaker> Open();
  static std::unique_ptr<Speaker> IntoFile(const std::filesystem::path& wav);
  ~Speaker();

  /// From now on these sound, and nothing else.
  void Play(std::span<const Sounding> voices);
  /// The clock says that this one has ended; its last samples may still be on their way.
  void LetRunOut(std::uint64_t take);
  void Step(double seconds);
  void SetPaused(bool pause);

 private:
  struct Output;
  class Search;
  explicit Speaker(std::unique_ptr<Output> output);
  void KeepConnected();

  std::unique_ptr<Output> output;  // none while there is no sound card
  std::unique_ptr<Search> search;  // for one; a file needs none
  bool paused = false;
};

}  // namespace engine
