#pragma once

#include "speech/hearing/SoundNet.h"

#include <string>

namespace ZM::RuvoVoice {

/// Compares one recording with what it should say. Scores are 0 to 100, and above 50 is "said".
class SpeechMatcher {
 public:
  static constexpr std::size_t step = 3200;  // samples: it is worth asking again after so many
  static constexpr std::size_t tail = 4800;  // samples that wait for what follows them; silence ends a recording

  /// The recording so far. Slow: for a worker.
  void Hear(const SoundNet& net, std::span<const float> samples);

  /// A keyword, anywhere in what was said.
  int Find(const std::vector<std::string>& syllables) const;
  /// Each syllable of a text, as far as it was read. One that is mumbled is carried by the others.
  std::vector<int> Follow(const std::vector<std::string>& syllables) const;

 private:
  struct Cost {
    float sum;
    int sounds;
  };
  static int Score(Cost cost);
  /// Of the first 0, 1, 2 … syllables, each time at the place in the recording where they fit best.
  std::vector<Cost> Costs(const std::vector<std::string>& syllables) const;

  Frames heard{static_cast<int>(SoundNet::sounds.size()), {}};
};

}  // namespace ZM::RuvoVoice
