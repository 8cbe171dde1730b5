#pragma once

#include <filesystem>
#include <optional>
#include <span>
#include <string_view>
#include <vector>

namespace ZM::RuvoVoice {

/// A table of numbers with one row for each time frame of a recording.
struct Frames {
  int size = 0;  // the length of a row
  std::vector<float> values;

  int Count() const { return size ? static_cast<int>(values.size()) / size : 0; }
  const float* operator[](int frame) const { return &values[static_cast<std::size_t>(frame) * size]; }
};

/// A small neural network that recognises 33 coarse speech sounds. It doesn't distinguish the tones of Chinese.
/// tools/train-ear has made its weights, assets/data/ear.weights.
class SoundNet {
 public:
  static constexpr std::string_view sounds = "_bpdtgkmnNfhlrsSxzcZCjqaeiouy@IRvT";  // the first means "no new sound"
  static constexpr int samplesPerFrame = 320;                                       // 20 ms at 16 kHz

  /// Returns null if the file is missing or damaged.
  static std::optional<SoundNet> Read(const std::filesystem::path& file);

  /// Returns for each frame and sound how much less likely it is than the most likely one, as a natural logarithm.
  Frames Doubts(std::span<const float> samples) const;

 private:
  /// A convolution over frames and frequency bands.
  struct Layer {
    int inputs, outputs, frames = 1, across = 1, gap = 1, frameStep = 1, bandStep = 1;
    std::vector<float> weights = {}, bias = {};

    Frames operator()(const Frames& x, float least = 0) const;
  };

  std::vector<Layer> layers;
};

}  // namespace ZM::RuvoVoice
