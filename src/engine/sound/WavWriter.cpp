#include "engine/sound/WavWriter.h"

#include <fmt/format.h>
#include <sndfile.h>

#include <stdexcept>
#include <utility>

namespace engine {

WavWriter::WavWriter(std::filesystem::path target, int rate, int channelCount)
    : path(std::move(target)), beside(path.string() + ".part"), channels(channelCount) {
  Begin(rate, [this](SF_INFO& info) { return sf_open(beside.c_str(), SFM_WRITE, &info); });
}

WavWriter::WavWriter(const MemoryFile& target, int rate, int channelCount)
    : path(target.Path()), channels(channelCount) {
  Begin(rate, [&](SF_INFO& info) { return sf_open_fd(target.Handle(), SFM_WRITE, &info, SF_FALSE); });
}

template <class Open>
void WavWriter::Begin(int rate, Open open) {
  SF_INFO info{};
  info.samplerate = rate, info.channels = channels, info.format = SF_FORMAT_WAV | SF_FORMAT_PCM_16;
  file = open(info);
  if (!file) Fail(sf_strerror(nullptr));
  sf_command(static_cast<SNDFILE*>(file), SFC_SET_CLIPPING, nullptr, SF_TRUE);
}

WavWriter::~WavWriter() {
  if (!file) return;
  sf_close(static_cast<SNDFILE*>(file));
  std::error_code ignored;
  std::filesystem::remove(beside, ignored);
}

void WavWriter::Write(std::span<const float> samples) {
  const auto frames = static_cast<sf_count_t>(samples.size()) / channels;
  if (sf_writef_float(static_cast<SNDFILE*>(file), samples.data(), frames) != frames)
    Fail(sf_strerror(static_cast<SNDFILE*>(file)));
}

void WavWriter::Finish() {
  if (const int error = sf_close(static_cast<SNDFILE*>(std::exchange(file, nullptr)))) Fail(sf_error_number(error));
  if (beside.empty()) return;
  std::error_code error;
  std::filesystem::rename(beside, path, error);
  if (error) Fail(error.message().c_str());
}

void WavWriter::Fail(const char* why) {
  throw std::runtime_error(fmt::format("Can't write {}: {}", path.string(), why));
}

}  // namespace engine
