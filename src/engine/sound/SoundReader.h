#pragma once

#include <cstddef>
#include <cstdint>
#include <filesystem>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace engine {

class SoundStream;

/// The source of a clip's sound: a file, bytes in memory or a stream.
struct SoundData {
  std::string name;  // for messages
  std::filesystem::path path;
  std::vector<std::byte> bytes;  // in place of the path
  std::shared_ptr<const SoundStream> stream;
};

/// Decodes a WAV, Ogg or MP3 sound piece by piece, so that a long one never lies in memory as a whole.
/// A frame is one sample of each channel.
class SoundReader {
 public:
  /// Throws std::runtime_error, which names the sound, when it can't be played.
  explicit SoundReader(std::shared_ptr<const SoundData> data);
  ~SoundReader();

  std::int64_t Frames() const { return frames; }
  int Rate() const { return rate; }
  int Channels() const { return channels; }

  /// The frame at which the next Read starts.
  std::int64_t Frame() const { return at; }
  void Seek(std::int64_t frame);
  /// Fills `samples` (channel by channel within a frame, -1 to 1) and returns how many frames it got.
  /// Fewer than asked for mean the end, or a damaged rest.
  std::int64_t Read(std::span<float> samples);

 private:
  struct File;
  std::shared_ptr<const SoundData> data;
  std::unique_ptr<File> file;
  std::int64_t frames = 0, at = 0;
  int rate = 0, channels = 0;
};

}  // namespace engine
