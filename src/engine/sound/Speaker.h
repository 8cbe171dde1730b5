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

  /// None, with a line in the log, where there is no sound card.
  static std::unique_ptr<Speaker> Open();
  static std::unique_ptr<Speaker> IntoFile(const std::filesystem::path& wav);
  ~Speaker();

  /// From now on these sound, and nothing else.
  void Play(std::span<const Sounding> voices);
  /// The clock says that this one has ended; its last samples may still be on their way.
  void LetRunOut(std::uint64_t take);
  void Step(double seconds);
  void SetPaused(bool paused);

 private:
  struct Output;
  explicit Speaker(std::unique_ptr<Output> output);
  std::unique_ptr<Output> output;
};

}  // namespace engine
