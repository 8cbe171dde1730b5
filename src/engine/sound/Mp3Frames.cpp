#include "engine/sound/Mp3Frames.h"

namespace engine {

std::int64_t CountMp3Frames(std::span<const std::byte> file) {
  constexpr int kBits[2][15] = {{0, 8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160},
                                {0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320}};
  constexpr int kRates[] = {44100, 48000, 32000};
  const auto byte = [&](std::size_t i) { return std::to_integer<unsigned>(file[i]); };

  std::int64_t samples = 0;
  std::size_t at = 0;
  // There may be tags with pictures and texts before the sound, which may contain any bytes.
  if (file.size() > 10 && byte(0) == 'I' && byte(1) == 'D' && byte(2) == '3')
    at = 10 + (byte(6) << 21 | byte(7) << 14 | byte(8) << 7 | byte(9));

  while (at + 4 <= file.size()) {
    const unsigned version = byte(at + 1) >> 3 & 3, layer = byte(at + 1) >> 1 & 3;
    const unsigned bits = byte(at + 2) >> 4, rate = byte(at + 2) >> 2 & 3;
    const bool header =
        byte(at) == 0xFF && byte(at + 1) >= 0xE0 && version != 1 && layer == 1 && bits && bits < 15 && rate < 3;
    if (!header) {
      ++at;
      continue;
    }
    const bool first = version == 3;  // MPEG 1; the later ones halve the rate and the packet
    const int hertz = kRates[rate] >> (first ? 0 : version == 2 ? 1 : 2);
    at += static_cast<std::size_t>((first ? 144 : 72) * kBits[first][bits] * 1000 / hertz) + (byte(at + 2) >> 1 & 1);
    if (at <= file.size()) samples += first ? 1152 : 576;
  }
  return samples;
}

}  // namespace engine
