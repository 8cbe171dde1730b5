#pragma once

#include <filesystem>
#include <span>

namespace engine {

/// Writes 16-bit sound to a WAV file, which takes its place only when it is finished.
/// All of it throws std::runtime_error, which names the file, when writing fails.
class WavWriter {
 public:
  WavWriter(std::filesystem::path path, int rate, int channels);
  ~WavWriter();
  WavWriter(const WavWriter&) = delete;

  /// Channel by channel, -1 to 1.
  void Write(std::span<const float> samples);
  void Finish();

 private:
  [[noreturn]] void Fail(const char* why);

  std::filesystem::path path, beside;
  int channels;
  void* file;  // libsndfile's
};

}  // namespace engine
