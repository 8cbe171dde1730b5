#pragma once

#include "engine/files/MemoryFile.h"

#include <filesystem>
#include <span>

namespace engine {

/// Writes 16-bit sound to a WAV file. A file on the disk gets its final name only when it is finished. All functions
/// throw std::runtime_error, which names the file, if writing fails.
class WavWriter {
 public:
  WavWriter(std::filesystem::path path, int rate, int channels);
  WavWriter(const MemoryFile& target, int rate, int channels);
  ~WavWriter();
  WavWriter(const WavWriter&) = delete;

  /// Channel by channel, -1 to 1.
  void Write(std::span<const float> samples);
  void Finish();

 private:
  template <class Open>
  void Begin(int rate, Open open);
  [[noreturn]] void Fail(const char* why);

  std::filesystem::path path, beside;  // the second one is empty for a file in memory
  int channels;
  void* file;  // libsndfile's
};

}  // namespace engine
