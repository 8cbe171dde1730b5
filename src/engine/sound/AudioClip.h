#pragma once

#include "engine/assets/Resources.h"
#include "engine/sound/SoundReader.h"
#include "engine/sound/SpokenLine.h"

namespace engine {

/// A sound file. Its length is known at once; it is decoded when it is first played or read.
class AudioClip {
 public:
  /// Both throw std::runtime_error, which names the sound, when it can't be played.
  static std::shared_ptr<AudioClip> FromFile(const std::filesystem::path& path, double silenceAfter = 0);
  static std::shared_ptr<AudioClip> FromBytes(std::string name, std::vector<std::byte> bytes);
  static std::shared_ptr<AudioClip> FromStream(std::string name, std::shared_ptr<const SoundStream> stream);

  /// The file's name without folder and ending.
  const std::string& Name() const { return name; }
  double Length() const { return static_cast<double>(frames) / rate; }  // seconds
  std::int64_t Frames() const { return frames; }
  int Rate() const { return rate; }
  int Channels() const { return channels; }

  /// Fills `samples` (channel by channel, -1 to 1) from a frame on; past the end there is silence.
  void ReadSamples(std::int64_t frame, std::span<float> samples) const;

  /// Returns a separate reader, for another thread.
  std::unique_ptr<SoundReader> Open() const { return std::make_unique<SoundReader>(data); }

 private:
  explicit AudioClip(SoundData data);

  std::string name;
  std::shared_ptr<const SoundData> data;
  std::int64_t frames = 0;
  int rate = 0, channels = 0;
  mutable std::unique_ptr<SoundReader> reader;  // kept open for further reading
};

template <>
struct AssetKind<AudioClip> {
  static constexpr std::string_view folder = "sounds";
  static constexpr std::string_view endings[] = {".ogg", ".wav", ".mp3"};
  static constexpr auto FileOf = SpokenLine::FileOf;
  static std::shared_ptr<AudioClip> Read(const std::filesystem::path& file, const std::string& path);
};

}  // namespace engine
