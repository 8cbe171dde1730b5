#include "engine/sound/AudioClip.h"

#include "engine/base/Log.h"

#include <algorithm>
#include <stdexcept>

namespace engine {

std::shared_ptr<AudioClip> AudioClip::FromFile(const std::filesystem::path& path, double silenceAfter) {
  std::shared_ptr<AudioClip> clip(new AudioClip({path.string(), path, {}}));
  clip->frames += static_cast<std::int64_t>(silenceAfter * clip->rate);
  return clip;
}

std::shared_ptr<AudioClip> AudioClip::FromBytes(std::string name, std::vector<std::byte> bytes) {
  if (bytes.empty()) throw std::runtime_error("Sound " + name + ": is empty");
  return std::shared_ptr<AudioClip>(new AudioClip({std::move(name), {}, std::move(bytes)}));
}

std::shared_ptr<AudioClip> AudioClip::FromStream(std::string name, std::shared_ptr<const SoundStream> stream) {
  return std::shared_ptr<AudioClip>(new AudioClip({.name = std::move(name), .stream = std::move(stream)}));
}

AudioClip::AudioClip(SoundData source)
    : name(source.path.empty() ? source.name : source.path.stem().string()),
      data(std::make_shared<SoundData>(std::move(source))) {
  const SoundReader header(data);
  frames = header.Frames(), rate = header.Rate(), channels = header.Channels();
}

void AudioClip::ReadSamples(std::int64_t frame, std::span<float> samples) const {
  if (!reader) reader = Open();
  reader->Seek(frame);
  const auto got = reader->Read(samples) * channels;
  std::ranges::fill(samples.subspan(static_cast<std::size_t>(got)), 0.f);
}

std::shared_ptr<AudioClip> AssetKind<AudioClip>::Read(const std::filesystem::path& file, const std::string& name) {
  try {
    return AudioClip::FromFile(file, SpokenLine::IsVoice(name) ? SpokenLine::kBreath : 0);
  } catch (const std::exception& error) {
    log::Error("{}", error.what());
    return nullptr;
  }
}

}  // namespace engine
