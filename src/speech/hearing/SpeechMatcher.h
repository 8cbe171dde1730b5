#pragma once

#include "speech/hearing/SoundNet.h"

#include <string>

namespace ZM::RuvoVoice {

/// Compares a recording with the expected words. Scores are 0 to 100; above 50, the words count as said.
class SpeechMatcher {
 public:
  static constexpr std::size_t step = 3200;  // samples; scoring again makes sense after this many new ones
  // samples at the end that aren't judged until more follow; append silence at the end of a recording
  static constexpr std::size_t tail = 4800;

  /// Analyses the recording so far. Slow: call it on a worker thread.
  void Hear(const SoundNet& net, std::span<const float> samples);

  /// Returns the score of a keyword, which may be anywhere in the recording.
  int Find(const std::vector<std::string>& syllables) const;
  /// Returns the score of each syllable of a text, as far as it was read. The other syllables raise the score of an
  /// unclear one.
  std::vector<int> Follow(const std::vector<std::string>& syllables) const;

 private:
  struct Cost {
    float sum;
    int sounds;
  };
  static int Score(Cost cost);
  /// Returns the cost of matching the first 0, 1, 2 … syllables, each at the place in the recording where they fit
  /// best. `between` is the cost of each frame between their sounds, and `path` that of beginning before each frame.
  /// The latter becomes the cost of having ended there.
  std::vector<Cost> Costs(const std::vector<std::string>& syllables, const std::vector<float>& between,
                          std::vector<float>& path) const;
  /// Returns the cost of assuming that nothing is said in the 0.12 s from this frame on. Outside the recording there is
  /// only silence.
  float Pause(int from) const;

  Frames heard{static_cast<int>(SoundNet::sounds.size()), {}};
};

}  // namespace ZM::RuvoVoice
