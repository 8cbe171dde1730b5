#include "engine/sound/AudioClip.h"

#include <algorithm>
#include <array>
#include <cstddef>
#include <cstdint>
#include <exception>
#include <span>

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  const auto bytes = std::as_bytes(std::span(data, size));
  try {
    const auto clip = engine::AudioClip::FromBytes("fuzz", {bytes.begin(), bytes.end()});
    std::array<float, 4096> samples;
    for (const std::int64_t frame :
         {std::int64_t{0}, clip->Frames() / 2, std::max<std::int64_t>(clip->Frames() - 9, 0)}) {
      clip->ReadSamples(frame, samples);
    }
  } catch (const std::exception&) {
    // A message is the right answer to broken files.
  }
  return 0;
}
