#include "engine/sound/SoundReader.h"

#include "engine/files/Files.h"
#include "engine/sound/Mp3Frames.h"
#include "engine/sound/SoundStream.h"

#include <fmt/format.h>
#include <sndfile.h>

#include <algorithm>
#include <cstring>
#include <stdexcept>

namespace engine {
namespace {

constexpr std::int64_t kLongest = 4 * 3600;  // in seconds; a file with a greater length is damaged

/// Lets libsndfile read from memory.
struct Memory {
  std::span<const std::byte> bytes;
  sf_count_t at = 0;

  static Memory& Of(void* user) { return *static_cast<Memory*>(user); }
  static sf_count_t Size(void* user) { return static_cast<sf_count_t>(Of(user).bytes.size()); }
  static sf_count_t Tell(void* user) { return Of(user).at; }
  static sf_count_t Seek(sf_count_t offset, int whence, void* user) {
    const sf_count_t from = whence == SEEK_SET ? 0 : whence == SEEK_CUR ? Tell(user) : Size(user);
    return Of(user).at = std::clamp<sf_count_t>(from + offset, 0, Size(user));
  }
  static sf_count_t Read(void* to, sf_count_t count, void* user) {
    count = std::clamp<sf_count_t>(count, 0, Size(user) - Tell(user));
    std::memcpy(to, Of(user).bytes.data() + Tell(user), static_cast<std::size_t>(count));
    Of(user).at += count;
    return count;
  }
};

std::int64_t FramesOfMp3(const SoundData& data) {
  if (!data.bytes.empty()) return CountMp3Frames(data.bytes);
  const auto file = Files::ReadBytes(data.path);
  return file ? CountMp3Frames(std::as_bytes(std::span(*file))) : 0;
}

}  // namespace

struct SoundReader::File {
  Memory memory;
  SNDFILE* handle = nullptr;
  ~File() { sf_close(handle); }
};

SoundReader::SoundReader(std::shared_ptr<const SoundData> source) : data(std::move(source)) {
  if (data->stream) {
    frames = data->stream->frames, rate = SoundStream::kRate, channels = SoundStream::kChannels;
    return;
  }
  file = std::make_unique<File>();
  const auto fail = [&](std::string why) { throw std::runtime_error(fmt::format("Sound {}: {}", data->name, why)); };
  SF_INFO info{};
  if (data->bytes.empty()) {
    if (!std::filesystem::is_regular_file(data->path)) fail("there is no such file");
    file->handle = sf_open(data->path.c_str(), SFM_READ, &info);
  } else {
    file->memory.bytes = data->bytes;
    SF_VIRTUAL_IO io{Memory::Size, Memory::Seek, Memory::Read, nullptr, Memory::Tell};
    file->handle = sf_open_virtual(&io, SFM_READ, &info, &file->memory);
  }
  if (!file->handle) fail(fmt::format("expected WAV, Ogg or MP3 ({})", sf_strerror(nullptr)));
  frames = info.frames, rate = info.samplerate, channels = info.channels;

  // The length in an MP3 file is only an estimate, or that of the file before it was cut off.
  if ((info.format & SF_FORMAT_TYPEMASK) == SF_FORMAT_MPEG) frames = std::min(frames, FramesOfMp3(*data));

  if (channels > 2) fail(fmt::format("has {} channels, expected one or two", channels));
  if (rate < 4000 || rate > 192000) fail(fmt::format("has {} samples a second, expected 4000 to 192000", rate));
  if (frames <= 0) fail("is empty");
  if (frames / rate > kLongest) fail("is cut off or damaged, its end can't be found");
}

SoundReader::~SoundReader() = default;

void SoundReader::Seek(std::int64_t frame) {
  frame = std::clamp<std::int64_t>(frame, 0, frames);
  if (data->stream) at = frame;
  if (frame != at) at = std::max<std::int64_t>(sf_seek(file->handle, frame, SEEK_SET), 0);
}

std::int64_t SoundReader::Read(std::span<float> samples) {
  const auto wanted = std::min<std::int64_t>(static_cast<std::int64_t>(samples.size()) / channels, frames - at);
  std::int64_t got = 0;
  if (data->stream) data->stream->Read(at, samples), got = wanted;
  while (got < wanted) {
    const auto count = sf_readf_float(file->handle, samples.data() + got * channels, wanted - got);
    if (count <= 0) break;
    got += count;
  }
  at += got;
  return got;
}

}  // namespace engine
