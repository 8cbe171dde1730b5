#pragma once

#include <cstddef>
#include <cstdint>
#include <span>

namespace engine {

/// How many samples of each channel an MP3 file really holds, counted from the headers of its packets.
std::int64_t CountMp3Frames(std::span<const std::byte> file);

}  // namespace engine
