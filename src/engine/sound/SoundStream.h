#pragma once

#include <cstdint>
#include <map>
#include <mutex>
#include <span>
#include <vector>

namespace engine {

/// A sound that one thread writes while another plays it, such as that of a film. It only keeps the part around the
/// current position; the writer stays two seconds ahead of it.
class SoundStream {
 public:
  static constexpr int kRate = 48000, kChannels = 2;

  explicit SoundStream(double seconds) : frames(static_cast<std::int64_t>(seconds * kRate) + 1) {}
  const std::int64_t frames;

  void Write(std::int64_t frame, std::span<const float> samples);
  void DropBefore(double seconds);
  /// Missing parts are read as silence.
  void Read(std::int64_t frame, std::span<float> samples) const;

 private:
  mutable std::mutex mutex;
  std::map<std::int64_t, std::vector<float>> chunks;  // by the index after their last sample
};

}  // namespace engine
