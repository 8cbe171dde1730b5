#pragma once

#include <cstdint>
#include <map>
#include <mutex>
#include <span>
#include <vector>

namespace engine {

/// A sound that one thread writes while another plays it, as a film's. It holds only the stretch around what is
/// heard; the writer keeps two seconds ahead of the voice.
class SoundStream {
 public:
  static constexpr int kRate = 48000, kChannels = 2;

  explicit SoundStream(double seconds) : frames(static_cast<std::int64_t>(seconds * kRate) + 1) {}
  const std::int64_t frames;

  void Write(std::int64_t frame, std::span<const float> samples);
  void DropBefore(double seconds);
  /// What isn't there is silence.
  void Read(std::int64_t frame, std::span<float> samples) const;

 private:
  mutable std::mutex mutex;
  std::map<std::int64_t, std::vector<float>> chunks;  // by the sample behind their last
};

}  // namespace engine
