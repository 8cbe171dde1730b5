#pragma once

#include <cstdint>
#include <filesystem>
#include <vector>

namespace Inkleaf {

/// A sound file as MP3 of 64 kbit/s on average. Slow: for a worker. Throws where it can't be read or encoded.
std::vector<std::uint8_t> EncodeMp3(const std::filesystem::path& file);

}  // namespace Inkleaf
