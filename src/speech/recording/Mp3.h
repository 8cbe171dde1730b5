#pragma once

#include <cstdint>
#include <filesystem>
#include <vector>

namespace Inkleaf {

/// Returns a sound file from this second on as MP3 with 64 kbit/s, or nothing if there is no sound at all in it, as
/// without a microphone. Slow: call it on a worker thread. Throws if the file can't be read or encoded.
std::vector<std::uint8_t> EncodeMp3(const std::filesystem::path& file, double start);

}  // namespace Inkleaf
