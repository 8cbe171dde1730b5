#include "engine/sound/SoundStream.h"

#include <algorithm>

namespace engine {

void SoundStream::Write(std::int64_t frame, std::span<const float> samples) {
  if (samples.empty()) return;
  const std::lock_guard lock(mutex);
  chunks[frame * kChannels + std::ssize(samples)].assign(samples.begin(), samples.end());
}

void SoundStream::DropBefore(double seconds) {
  const std::lock_guard lock(mutex);
  chunks.erase(chunks.begin(), chunks.upper_bound(static_cast<std::int64_t>(seconds * kRate) * kChannels));
}

void SoundStream::Read(std::int64_t frame, std::span<float> samples) const {
  std::ranges::fill(samples, 0.f);
  const std::int64_t first = frame * kChannels, last = first + std::ssize(samples);
  const std::lock_guard lock(mutex);
  for (auto chunk = chunks.upper_bound(first); chunk != chunks.end(); ++chunk) {
    const auto& [end, has] = *chunk;
    const std::int64_t begin = end - std::ssize(has), from = std::max(begin, first);
    if (begin >= last) break;
    std::copy_n(has.begin() + (from - begin), std::min(end, last) - from, samples.begin() + (from - first));
  }
}

}  // namespace engine
